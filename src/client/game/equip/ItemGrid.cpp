/*
 * Builds a storage cell and what it shows of a piece: icon, level and name, from top to bottom.
 * The cell is a button and its content takes no touches, so a tap on the piece counts as a tap on
 * the cell.
 */
#include "client/game/equip/ItemGrid.h"

#include "client/game/equip/EquipmentIcon.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kIconTop = 12, kLevelTop = 93, kNameTop = 113, kNameHeight = 50, kEdge = 5;

} // namespace

void EquipmentStoreItem::made()
{
    Container::made();
    icon_ = addNew<EquipmentIcon>(equipvo, true);
    icon_->moveTo((ItemGrid::WIDTH - EquipmentIcon::SIZE) / 2.0, kIconTop);
    const double width = ItemGrid::WIDTH - 2 * kEdge;
    // The level's field ends where the name's begins: 113 - 93 = 20 high.
    level_ = MapUIUtils::createTextField("", this, width, kNameTop - kLevelTop, {.size = 16, .color = ink::TEXT});
    level_->moveTo(kEdge, kLevelTop);
    name_ = MapUIUtils::createTextField("", this, width, kNameHeight, {.size = 17, .color = ink::BRIGHT});
    name_->moveTo(kEdge, kNameTop);
    setTouchable(false);
    refresh();
}

void EquipmentStoreItem::refresh()
{
    icon_->refresh();
    level_->setText($("LV{0}", equipvo->lv));
    name_->setText(equipvo->name);
}

void ItemGrid::made()
{
    Button::made();
    setSkin(MapUIUtils::createImage("forge/gridbg", nullptr, AtlasNames::EQUIP));
    resize(WIDTH, HEIGHT);
}

void ItemGrid::setItem(Ref<EquipmentStoreItem> item)
{
    // Meant for a fresh cell: nothing here takes an earlier item out of the cell.
    item_ = std::move(item);
    add(item_);
}

} // namespace game
