/*
 * Lays out a fixed balance bar above a scrolling column of foldable goods groups and keeps the
 * counts in the cells current. A subclass calls `createBlocks` once, fills `goods_`, and then
 * calls `showGroups`, which needs the column to exist. Each fold row gets its content from
 * `createGrid`, which also registers the cells by shop id. Stock messages use that register to
 * refresh a single cell without rebuilding the column.
 */
#include "client/game/alliance/store/GoodsScreen.h"

#include <utility>

#include "client/baseUI/FoldRow.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/alliance/store/StoreBar.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Login.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr double kWidth = 640, kSide = 8, kGap = 6, kText = 560;
constexpr int kColumns = 3;

Ref<DisplayObject> createText(const std::string& text)
{
    const auto block = make<LayoutGroup>();
    Layout layout = Layout::vertical();
    // Equal side padding centres the text: (640 - 560) / 2 leaves 40 on each side.
    layout.padding = {(kWidth - kText) / 2, 12, (kWidth - kText) / 2, 12};
    block->setLayout(layout);
    block->add(DisplayUtil::createLabel(text, {.color = ink::QUIET, .align = Align::Center, .wordWrap = true, .width = kText}));
    return block;
}

} // namespace

GoodsScreen::GoodsScreen(GoodsItem::Place place) : BaseScreen(AssetsTagInXml::NUL), place_(place) {}

// Null while there is no game or navigator, so `active` then yields null as well.
Control* GoodsScreen::activeScreen()
{
    const Navigator* navigator = Game::instance ? Game::instance->navigator.get() : nullptr;
    return navigator ? navigator->activeScreen() : nullptr;
}

void GoodsScreen::createBlocks(const char* balanceIcon, int helpType, const std::string& description)
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    bar_ = addNew<StoreBar>(balanceIcon, helpType);
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->setLayout(Layout::vertical());
    column_->setY(StoreBar::HEIGHT);
    // The column takes what the bar leaves of the height, so the screen must have its size by now.
    column_->resize(kWidth, h() - StoreBar::HEIGHT);
    column_->add(createText(description));
    Conn::onReply(Protocol::S_MESSANGE_BALL, this, &GoodsScreen::takeStock);
}

void GoodsScreen::showGroups()
{
    for (const auto& [id, cell] : cells_)
        cell->showCounts();
    std::size_t known = 0;
    for (const auto& [type, group] : goods_.groups)
        known += group.size();
    // Rebuilds only when the number of cells differs from the number of goods: with 5 of each, the
    // refreshed counts are enough, and a sixth entry leads to new rows. The test of `rows_` covers
    // a first call with nothing but empty groups, where 0 equals 0 but the rows with their notes
    // are still to be made.
    if (!rows_.empty() && cells_.size() == known)
        return;
    cells_.clear();
    // `rows_` is emptied before the first `dispose`, so it never holds a row that is already
    // disposed.
    for (const Ref<FoldRow>& row : std::exchange(rows_, {}))
        row->dispose();
    for (const auto& [type, group] : goods_.groups) {
        const bool isBasic = type == AllianceStoreItemType::ALLIANCE_STORE_ITEM_TYPE_PERMANENT;
        const auto head = make<TitleBar>($(isBasic ? "基础物品" : "特殊物品"));
        const auto arrow = head->addNew<FoldArrow>();
        arrow->moveTo(kWidth - 50, 5);
        // The group is looked up by type when the content is made, so it shows what the group
        // holds at that moment.
        rows_.push_back(column_->addNew<FoldRow>(head, arrow, [this, type] { return createGrid(goods_.groups[type]); }));
        rows_.back()->setOpen(true);
    }
}

Ref<DisplayObject> GoodsScreen::createGrid(const StoreGoods::Group& group)
{
    if (group.empty())
        return createText($(StoreGoods::mayStock() ? "目前没有任何其他物品，请从商品列表添加你需要的物品。"
                                                   : "目前没有任何其他物品，在商品列表中标记出你想要的物品，等待物品上架"));
    const auto grid = make<LayoutGroup>();
    Layout tiles = Layout::tiled(kColumns, kGap, kGap);
    tiles.padding = {kSide, kGap, kSide, kGap};
    grid->setLayout(tiles);
    for (const auto& [id, goods] : group)
        cells_[id] = grid->addNew<GoodsItem>(goods, place_);
    return grid;
}

void GoodsScreen::showCounts(const Value& goods)
{
    if (const auto cell = cells_.find(goods["shopId"].toInt()); cell != cells_.end())
        cell->second->showCounts();
}

void GoodsScreen::takeStock(const Value& data)
{
    // Without cells there is nothing to refresh, and a message lacking either key is not about
    // stock.
    if (cells_.empty() || !data.has("shop_id") || !data.has("count"))
        return;
    Value goods = goods_.find(data["shop_id"].toInt());
    if (goods.isNull())
        return;
    goods.set("itemCount", data["count"].toInt());
    showCounts(goods);
}

} // namespace game
