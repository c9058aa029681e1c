#include "client/game/clinic/TreatListItemForSolider.h"

#include "client/Manager/TreatManager.h"
#include "client/game/city/buildingContent/cartrap/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"

namespace game {

void TreatListItemForSolider::made()
{
    Container::made();
    setName("wounded" + std::to_string(unit_->id));
    addNew<Quad>(WIDTH, HEIGHT)->setAlpha(0);
    const auto item = make<ArmyItem>(ArmyItem::UNIT, unit_->id);
    item->isLock = false;
    icon_ = addNew<cartrap::Icon>(item);
    icon_->setX((WIDTH - cartrap::Icon::SIZE) / 2);
    chosen_ = add(DisplayUtil::createLabel("", {.x = 10,
                                                .y = cartrap::Icon::SIZE - 62,
                                                .size = type::MEDIUM,
                                                .color = ink::BAD,
                                                .bold = true,
                                                .align = Align::Right,
                                                .width = WIDTH - 26}));
    add(DisplayUtil::createLabel(
        item->name,
        {.y = cartrap::Icon::SIZE + 4, .color = ink::BRIGHT, .align = Align::Center, .shrinks = true, .width = WIDTH}));
    setData();
}

void TreatListItemForSolider::setData()
{
    icon_->setCount(unit_->num);
    setQueueCount(TreatManager::queueCountOf(*unit_));
}

void TreatListItemForSolider::setQueueCount(int count) { chosen_->setText(count > 0 ? Utils::numFormat2String(count) : ""); }

} // namespace game
