/*
 * Draws a list cell for one kind of wounded unit, with the number queued for healing laid over its
 * picture on a dark strip. The base cell gets an item made from the unit; rowChanged() then brings
 * that item up to date from the unit, asks TreatManager for the queued number and fits the strip
 * to the text.
 */
#include "client/game/clinic/TreatListItemForSolider.h"

#include <algorithm>

#include "client/Manager/TreatManager.h"
#include "client/game/city/buildingContent/cartrap/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kTop = cartrap::Icon::SIZE - 62, kLine = 30;

} // namespace

TreatListItemForSolider::TreatListItemForSolider(Ref<BulletVO> unit)
    : BaseAmmoAndWallCell(ArmyItem::wounded(*unit)), unit_(std::move(unit))
{
}

void TreatListItemForSolider::made()
{
    BaseAmmoAndWallCell::made();
    setName("wounded" + std::to_string(unit_->id));
    shade_ = addNew<Quad>(1, kLine, 0x000000);
    shade_->setAlpha(0.7);
    shade_->setY(kTop);
    chosen_ = add(DisplayUtil::createLabel("", {.y = kTop, .size = type::MEDIUM, .color = ink::BAD, .bold = true}));
    chosen_->field().setOutlined(true);
    rowChanged();
}

void TreatListItemForSolider::rowChanged()
{
    // A negative number is raised to 0 before the cast, as -1 would otherwise turn into
    // 4294967295. The base class must find the new count, so this comes before its rowChanged().
    item_->count = static_cast<std::uint32_t>(std::max(unit_->num, 0));
    BaseAmmoAndWallCell::rowChanged();
    const int chosen = TreatManager::queueCountOf(*unit_);
    chosen_->setText(chosen > 0 ? Utils::numFormat2String(chosen) : "");
    chosen_->setX(WIDTH - 16 - chosen_->width());
    shade_->setVisible(chosen > 0);
    shade_->scaleToWidth(chosen_->width() + 12);
    shade_->setX(chosen_->x() - 6);
}

} // namespace game
