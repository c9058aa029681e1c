/*
 * Draws reward items as a grid of square cells, and the headed band that stands above such a grid.
 * The cells are made once from the given entries, in their order; names and pictures come from the
 * item records, the numbers from the entries.
 */
#include "client/game/operation/core/RewardCells.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr double kCell = 160, kFrame = 100;
// Three columns of 160 make 480, which RewardCells::WIDTH states on its own. The windows centre
// the grid by that width, so the two have to change together.
constexpr int kColumns = 3;

// The icon is centred with (160 - 100) / 2 = 30 on each side, and the name goes below it, from y
// 104 on.
Ref<Control> createCell(const Value& entry)
{
    const auto cell = make<Control>();
    cell->resize(kCell, kCell);
    const auto icon = make<Icon>();
    icon->setParent(cell, (kCell - kFrame) / 2);
    // An id without a record still gets its cell and its number, but no picture or name.
    if (const auto item = RItem::get(entry["id"].toInt())) {
        icon->setSource(ItemManager::getItemIconPath(item.icon()));
        cell->add(DisplayUtil::createLabel(item.name(), {.x = 4,
                                                         .y = kFrame + 4,
                                                         .size = type::SMALL,
                                                         .align = Align::Center,
                                                         .wordWrap = true,
                                                         .shrinks = true,
                                                         .width = kCell - 8}));
    }
    // Added after the icon, so that it is drawn on top of it. The outline keeps it readable there.
    const auto count =
        cell->add(DisplayUtil::createLabel("x" + Utils::numFormat(entry["num"].toNumber()),
                                           {.x = 40, .y = 70, .size = type::SMALL, .color = ink::BRIGHT, .bold = true}));
    count->field().setOutlined(true);
    return cell;
}

} // namespace

void RewardCells::initialize()
{
    LayoutGroup::initialize();
    setLayout(Layout::tiled(kColumns, 0, 0));
    for (const Value& item : items_.items())
        add(createCell(item));
}

// The band comes back without a parent; the caller adds and places it. The text keeps 20 free on
// each side, so a band of 510 leaves it 470.
Ref<Container> createRewardBand(const std::string& text, double width)
{
    const auto band = make<Container>();
    const auto image = MapUIUtils::createImage("redTitleBg", band);
    image->scaleToWidth(width);
    image->scaleToHeight(44);
    band->add(DisplayUtil::createLabel(text, {.x = 20,
                                              .y = 8,
                                              .size = type::MEDIUM,
                                              .color = ink::BRIGHT,
                                              .bold = true,
                                              .align = Align::Center,
                                              .shrinks = true,
                                              .width = width - 40}));
    return band;
}

} // namespace game
