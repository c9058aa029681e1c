/*
 * Builds a cell of the store from back to front and fills it from its material. made creates the
 * parts with empty texts and ends in refresh, which writes the count and the name; refresh needs
 * those parts, so it can't run before made.
 */
#include "client/game/equip/MaterialStoreItem.h"

#include "client/game/equip/MaterialIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kEdge = 12;

} // namespace

void MaterialStoreItem::made()
{
    Container::made();
    // Invisible, but it gives the cell its full size whatever the parts cover.
    addNew<Quad>(WIDTH, HEIGHT)->setAlpha(0);
    const auto cell = MapUIUtils::createImage("forge/gridbg", this, "equip");
    cell->moveTo((WIDTH - cell->width()) / 2, (HEIGHT - cell->height()) / 2);
    icon_ = addNew<MaterialIcon>(materialvo_);
    icon_->moveTo((WIDTH - MaterialIcon::SIZE) / 2, 10);
    count_ = MapUIUtils::createTextField("", this, WIDTH, 26, {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true});
    count_->setY(92);
    name_ = MapUIUtils::createTextField("", this, WIDTH - 2 * kEdge, 48, {.size = type::SMALL});
    name_->setWordWrap(true);
    name_->moveTo(kEdge, 118);
    refresh();
}

void MaterialStoreItem::refresh()
{
    icon_->refresh();
    count_->setText(Utils::numFormat(materialvo_->count));
    name_->setText(materialvo_->name);
}

} // namespace game
