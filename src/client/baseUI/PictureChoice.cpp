/*
 * Lays out one picture per data row in a grid of five columns, with a bar below it that confirms
 * the choice. The caller's function turns a row into the path of its picture. Confirming hands
 * over the row that is selected at that moment, so the bar stays disabled until something has been
 * selected.
 */
#include "client/baseUI/PictureChoice.h"

#include <utility>

#include "client/baseUI/AcceptBar.h"
#include "client/baseUI/Icon.h"
#include "client/themes/Component.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

// Five cells take 620 of the 640, and each picture keeps a margin of (124 - 100) / 2 = 12.
constexpr double kCell = 124, kPicture = 100;
constexpr int kColumns = 5;

Ref<DisplayObject> cellWith(const std::string& path)
{
    const auto cell = make<Container>();
    cell->addNew<Quad>(kCell, kCell)->setAlpha(0); // room for the mark of the chosen one
    const auto icon = cell->addNew<Icon>();
    icon->setSource(path);
    icon->moveTo((kCell - kPicture) / 2, (kCell - kPicture) / 2);
    return cell;
}

} // namespace

PictureChoice::PictureChoice(double height, const Value& rows, Path pathOf, std::function<void(const Value& row)> accept)
{
    const double bottom = height - AcceptBar::HEIGHT;
    grid_ = addNew<List>();
    grid_->resize(640, bottom);
    grid_->setRowStyleName(Component::SELECTABLE_LIST_ITEMRENDERER);
    Layout tiles = Layout::tiled(kColumns, 0, 0);
    tiles.align = Align::Center;
    grid_->setLayout(tiles);
    grid_->setRowContent([pathOf = std::move(pathOf)](const Value& row) { return cellWith(pathOf(row)); });
    grid_->setDataProvider(rows);

    bar_ = addNew<AcceptBar>(ButtonListener{this, [this, accept = std::move(accept)](Event&) { accept(grid_->selectedItem()); }});
    bar_->setY(bottom);
    bar_->setAcceptable(false);
    grid_->on("change", this, [this](Event&) {
        // A change to no selection has index -1 and must not open the bar.
        if (grid_->selectedIndex() >= 0)
            bar_->setAcceptable(true);
    });
}

void PictureChoice::select(int index) { grid_->setSelectedIndex(index); }

} // namespace game
