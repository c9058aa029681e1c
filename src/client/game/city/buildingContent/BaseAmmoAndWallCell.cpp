/*
 * Draws one type as a tile with icon and name, and renews the count on the icon when its row
 * changes.
 */
#include "client/game/city/buildingContent/BaseAmmoAndWallCell.h"

#include "client/game/city/buildingContent/cartrap/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"

namespace game {

void BaseAmmoAndWallCell::made()
{
    Container::made();
    // A troop with id 3 is named "unit3", a trap with the same id "trap3", so the two kinds don't
    // clash.
    setName((item_->mainType == ArmyItem::UNIT ? "unit" : "trap") + std::to_string(item_->id));
    // Unseen, but it gives the tile its full size, whatever the icon and the name take up.
    addNew<Quad>(WIDTH, HEIGHT)->setAlpha(0);
    icon_ = addNew<cartrap::Icon>(item_);
    icon_->setX((WIDTH - cartrap::Icon::SIZE) / 2);
    add(DisplayUtil::createLabel(
        item_->name,
        {.y = cartrap::Icon::SIZE + 4, .color = ink::BRIGHT, .align = Align::Center, .shrinks = true, .width = WIDTH}));
    BaseAmmoAndWallCell::rowChanged(); // a subclass isn't complete yet
}

void BaseAmmoAndWallCell::rowChanged()
{
    if (!item_->isLock)
        icon_->setCount(item_->count);
}

} // namespace game
