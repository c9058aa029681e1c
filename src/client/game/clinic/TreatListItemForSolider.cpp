#include "client/game/clinic/TreatListItemForSolider.h"

#include <algorithm>

#include "client/Manager/TreatManager.h"
#include "client/game/city/buildingContent/cartrap/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"

namespace game {

TreatListItemForSolider::TreatListItemForSolider(Ref<BulletVO> unit)
    : BaseAmmoAndWallCell(ArmyItem::wounded(*unit)), unit_(std::move(unit))
{
}

void TreatListItemForSolider::made()
{
    BaseAmmoAndWallCell::made();
    setName("wounded" + std::to_string(unit_->id));
    chosen_ = add(DisplayUtil::createLabel("", {.x = 10,
                                                .y = cartrap::Icon::SIZE - 62,
                                                .size = type::MEDIUM,
                                                .color = ink::BAD,
                                                .bold = true,
                                                .align = Align::Right,
                                                .width = WIDTH - 26}));
    chosen_->field().setOutlined(true);
    rowChanged();
}

void TreatListItemForSolider::rowChanged()
{
    item_->count = static_cast<std::uint32_t>(std::max(unit_->num, 0));
    BaseAmmoAndWallCell::rowChanged();
    const int chosen = TreatManager::queueCountOf(*unit_);
    chosen_->setText(chosen > 0 ? Utils::numFormat2String(chosen) : "");
}

} // namespace game
