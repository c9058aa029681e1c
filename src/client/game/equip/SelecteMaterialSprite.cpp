/*
 * Offers up to six materials in a bubble and reports the touched one. made builds all the slots,
 * so setDatas, which fills and shows as many as there are entries, has to come after it. While the
 * bubble is on the stage it also listens to the touches there and takes itself away when one ends
 * elsewhere.
 */
#include "client/game/equip/SelecteMaterialSprite.h"

#include <algorithm>

#include "client/game/equip/MaterialIcon.h"
#include "client/game/equip/SelectMaterialIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/display/Stage.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr double kTail = 18, kGap = 18;

} // namespace

void SelecteMaterialSprite::made()
{
    Container::made();
    const auto bubble = MapUIUtils::createImage("forge/bubble", this, "equip");
    const auto caption = MapUIUtils::createTextField($("请选择一个品质的材料"), this, bubble->width(), 36,
                                                     {.size = type::SMALL, .color = ink::HEADING});
    caption->setY(kTail + 6);
    const double count = static_cast<double>(slots_.size());
    // Centres the row: six icons of 80 and five gaps of 18 take 570, and half of the bubble's
    // remaining width goes to the left.
    double x = (bubble->width() - count * MaterialIcon::SIZE - (count - 1) * kGap) / 2;
    for (Ref<SelectMaterialIcon>& slot : slots_) {
        slot = addNew<SelectMaterialIcon>();
        slot->moveTo(x, kTail + 52);
        // A plain pointer, since a Ref in the slot's own listener would keep the slot alive for
        // good. mvo is read at the touch, so the entry is the one set last.
        DisplayUtil::onTouched(slot, [this, slot = slot.get()] { dispatchWith(CHANGE_MATERIAL_EVENT, Value(slot->mvo), true); });
        x += MaterialIcon::SIZE + kGap;
    }
}

void SelecteMaterialSprite::setDatas(const std::vector<Ref<MaterialVO>>& datas)
{
    // With three entries the last three slots hide and keep their old data; entries after the
    // sixth are ignored.
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        slots_[i]->setVisible(i < datas.size());
        if (i >= datas.size())
            continue;
        slots_[i]->mvo = datas[i];
        slots_[i]->refresh();
    }
}

void SelecteMaterialSprite::enteredStage()
{
    Container::enteredStage();
    start_ = Loop::get().after(1, this, [this] { // the tap that opened it is still on its way
        if (stage())
            stage()->on(TouchEvent::kType, this, &SelecteMaterialSprite::onStageTouch);
    });
}

void SelecteMaterialSprite::leftStage()
{
    // If the bubble leaves before the timer has fired, the listener must not be added afterwards.
    Loop::get().cancel(start_);
    stage()->off(TouchEvent::kType, this, &SelecteMaterialSprite::onStageTouch);
    Container::leftStage();
}

void SelecteMaterialSprite::onStageTouch(Event& event)
{
    const auto& touches = static_cast<TouchEvent&>(event).touches;
    if (std::any_of(touches.begin(), touches.end(),
                    [this](const Touch& touch) { return touch.phase == TouchPhase::Ended && !touch.endedOn(this); }))
        removeFromParent();
}

} // namespace game
