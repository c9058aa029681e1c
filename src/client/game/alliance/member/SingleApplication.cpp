#include "client/game/alliance/member/SingleApplication.h"

#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Button.h"

namespace game {
namespace {

constexpr double kWidth = 640, kHeight = 90, kBoxX = 420, kBoxWidth = 200, kBoxHeight = 50;

} // namespace

SingleApplication::SingleApplication(const Value& data)
{
    addNew<Quad>(kWidth, kHeight)->setAlpha(0);
    box_ = addNew<Check>(data["role"].toText()); // the name ticks it, too
    box_->addStyleName(Component::CUSTOM_CHECK);
    box_->setAlignment(Align::Left);
    box_->resize(kBoxX - 40, kHeight);
    box_->setX(20);
    updateSelect(data["select"].toFlag());
    box_->on("change", this, [this, userName = data["username"]](Event&) {
        dispatchWith(SELECT_PLAYER_APPLICATION, Value::object({{"select", box_->selected()}, {"userName", userName}}), true);
    });

    const double y = (kHeight - kBoxHeight) / 2;
    add(DisplayUtil::createRoundRect(kBoxX, y, kBoxWidth, kBoxHeight, 0.4));
    const auto icon = MapUIUtils::createImage("alliance/power", this);
    icon->setScale(0.7);
    icon->moveTo(kBoxX + 5, y + 4);
    add(DisplayUtil::createLabel(
        data["power"].toText(),
        {.x = kBoxX + 52, .y = y + 12, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kBoxWidth - 60}));
}

void SingleApplication::updateSelect(bool select) { box_->setSelectedQuietly(select); }

} // namespace game
