#include "client/game/equip/MaterialBar.h"

#include <cmath>

#include "client/App.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr double kTapReach = 15; // a finger that went farther was scrolling

} // namespace

MaterialBar::MaterialBar(Ref<MaterialVO> mvo) : RowView(640, {15, 5, 15, 5}, 16), mvo(std::move(mvo)) {}

void MaterialBar::made()
{
    RowView::made();
    setBody(DisplayUtil::createLabel(mvo->name, {.size = type::MEDIUM, .color = ink::BRIGHT, .wordWrap = true}));
    on(TouchEvent::kType, this, [this](Event& event) {
        const Touch* touch = static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended);
        if (!touch || !touch->endedOn(this))
            return;
        if (std::hypot(touch->stage.x - touch->beganStage.x, touch->stage.y - touch->beganStage.y) <=
            kTapReach * App::getScaleX())
            dispatchWith(CHANGE_MATERIAL_EVENT, Value(mvo));
    });
    refresh();
}

void MaterialBar::refresh()
{
    setIcon(make<MaterialIcon>(mvo));
    setSide(MapUIUtils::createImage(mvo->count > 0 ? "yes" : "no"));
}

} // namespace game
