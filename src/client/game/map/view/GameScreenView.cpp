/*
 * Holds a block of tiles as two arrays, data and views, that share one index. After `indexX` and
 * `indexY` change, `reset()` renumbers the emptied tiles and shows them; when only tile data
 * changes, `updateTileViews()` is enough. The views are made once, in the constructor, and from
 * then on are only filled, attached and detached.
 */
#include "client/game/map/view/GameScreenView.h"

#include "client/game/map/view/PolyHit.h"
#include "client/game/map/view/TileViewContainer.h"
#include "client/game/map/view/TileViewUI.h"
#include "client/game/map/vo/WorldVO.h"

namespace game {

using W = WorldStaticData;

GameScreenView::GameScreenView(int x, int y, Container* tileLayer, Container* uiLayer)
    : indexX(x), indexY(y), tileLayer_(tileLayer), uiLayer_(uiLayer),
      tileVoArr_(static_cast<std::size_t>(W::screenPerCellHCount * W::screenPerCellVCount))
{
    for (std::size_t i = 0; i < tileVoArr_.size(); ++i)
        tileArr_.push_back(make<TileViewContainer>());
    changeTileVoScreenIndexXY();
}

GameScreenView::~GameScreenView() = default;

std::size_t GameScreenView::placeOf(int column, int row) const
{
    return static_cast<std::size_t>(column * W::screenPerCellVCount + row);
}

WorldTileVO& GameScreenView::tileVo(int column, int row) { return tileVoArr_[placeOf(column, row)]; }
TileViewContainer* GameScreenView::tileView(int column, int row) const { return tileArr_[placeOf(column, row)]; }

void GameScreenView::changeTileVoScreenIndexXY()
{
    for (int column = 0; column < W::screenPerCellHCount; ++column)
        for (int row = 0; row < W::screenPerCellVCount; ++row) {
            WorldTileVO& tile = tileVo(column, row);
            tile.reset();
            // If a block were 10 tiles wide, block 2 would begin at x = 20. For block -1 the
            // negative result wraps to a huge unsigned value, which `updateTileViews()` never
            // shows.
            tile.x = static_cast<std::uint32_t>(indexX * W::screenPerCellHCount + column);
            tile.y = static_cast<std::uint32_t>(indexY * W::screenPerCellVCount + row);
        }
}

void GameScreenView::updateTileViews()
{
    if (indexX < 0)
        return;
    for (std::size_t i = 0; i < tileArr_.size(); ++i) {
        TileViewContainer& view = *tileArr_[i];
        view.update(tileVoArr_[i]);
        // A view that already lies in a layer keeps its place in the drawing order. Its marks were
        // added along with it, so one check covers both.
        if (view.parent())
            continue;
        tileLayer_->add(&view);
        uiLayer_->add(view.ui());
    }
}

void GameScreenView::removeAllTileViewFromStage()
{
    for (const auto& view : tileArr_) {
        view->removeFromParent();
        view->ui()->removeFromParent();
    }
}

void GameScreenView::reset()
{
    changeTileVoScreenIndexXY();
    updateTileViews();
}

TileViewContainer* GameScreenView::touchTileViewContainerAt(Point point)
{
    if (indexX < 0)
        return nullptr;
    // The diamonds of neighbours don't overlap, so the first hit is the only one.
    for (const auto& view : tileArr_)
        if (PolyHit({view->x(), view->y()}).pointIsIn(point))
            return view;
    return nullptr;
}

} // namespace game
