/*
 * Shows a hero's equipment in a row of slots and opens the choice of pieces when one is tapped.
 * made creates the icons once; setHvo then refills them, so it must come after made. A hero
 * without a uid, or with an unexpected number of pieces, is shown with empty slots. A two-handed
 * weapon is also drawn in the other hand, with a picture joining the first two slots.
 */
#include "client/game/hero/HeroEquipList.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/Equip.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/display/Image.h"

namespace game {

namespace {

Ref<EquipVO> emptySlot(int index)
{
    const auto slot = make<EquipVO>();
    // Positions count from 1 while the arrays count from 0, so index 0 gives position 1.
    slot->pos = index + 1;
    slot->posType = EquipVO::posTypes[index];
    return slot;
}

bool needsBothHands(const EquipVO& piece) { return piece.eid && piece.rEquip() && piece.rEquip()->both_hand() != 0; }

// The copy lets the other slot show the weapon under its own position without altering the hero's
// data.
Ref<EquipVO> copyAt(const EquipVO& piece, int pos)
{
    const Ref<EquipVO> copy = piece.clone();
    copy->pos = pos;
    return copy;
}

} // namespace

HeroEquipList::HeroEquipList(std::function<void()> refresh, std::string backScreen)
    : refresh_(std::move(refresh)), backScreen_(std::move(backScreen))
{
}

void HeroEquipList::made()
{
    Container::made();
    for (int i = 0; i < HeroVO::MAX_EQUIPMENT_NUM; ++i) {
        equips[i] = addNew<EquipmentIcon>(emptySlot(i));
        equips[i]->setName("slot" + std::to_string(i + 1));
        equips[i]->setX(i * (EquipmentIcon::SIZE + GAP));
        equips[i]->on(EquipmentIcon::EQUIPMENT_TOUCHED, this, &HeroEquipList::openSlot);
    }
    bothHands_ = MapUIUtils::createImage("both_hand", this);
    // Centered on the gap between slots 1 and 2: a picture 28 wide starts 10 before the end of the
    // first slot and reaches 10 into the second.
    bothHands_->moveTo(EquipmentIcon::SIZE + (GAP - bothHands_->width()) / 2, (EquipmentIcon::SIZE - bothHands_->height()) / 2);
    // It overlaps both slots and would otherwise take their taps.
    bothHands_->setTouchable(false);
    bothHands_->setVisible(false);
}

void HeroEquipList::setHvo(Ref<HeroVO> hvo)
{
    hvo_ = std::move(hvo);
    const bool real = hvo_ && !hvo_->uid.empty() && hvo_->equips.size() == equips.size();
    for (int i = 0; i < HeroVO::MAX_EQUIPMENT_NUM; ++i)
        equips[i]->setEquipVO(real ? hvo_->equips[i] : emptySlot(i));
    bothHands_->setVisible(real && (needsBothHands(*hvo_->equips[0]) || needsBothHands(*hvo_->equips[1])));
    if (real)
        showHands();
}

/// A weapon for both hands is seen in both.
void HeroEquipList::showHands()
{
    const Ref<EquipVO> left = hvo_->equips[0], right = hvo_->equips[1];
    // The left hand is looked at first, so it wins if both hold such a weapon.
    if (needsBothHands(*left))
        equips[1]->setEquipVO(copyAt(*left, right->pos));
    else if (needsBothHands(*right))
        equips[0]->setEquipVO(copyAt(*right, left->pos));
}

void HeroEquipList::openSlot(const Value& piece)
{
    const auto* slot = piece.native<EquipVO>();
    // Empty slots of a real hero do open the choice; those shown without a real hero don't.
    if (!slot || !hvo_ || hvo_->uid.empty())
        return;
    // The equipment screen may outlive this list, so the callback holds it weakly and does nothing
    // once it is gone.
    const auto refreshed = [self = Weak<HeroEquipList>(this)](Event&) {
        if (self)
            self->refresh_();
    };
    SceneManager::getInstance().navManager->showKeptScreen(
        screen<Equip>(), {{"complete", NavManager::backTo(backScreen_)}, {Equip::EQUIP_SUCCEED, refreshed}},
        Value::object({{"herovo", Value(hvo_)}, {"pos", slot->pos}, {"posType", slot->posType}}));
}

} // namespace game
