#include "client/game/map/view/GameScreenView.h"

#include "client/game/map/vo/WorldStaticData.h"

namespace game {

using W = WorldStaticData;

GameScreenView::GameScreenView(int x, int y)
    : indexX(x), indexY(y), tileVoArr_(static_cast<std::size_t>(W::screenPerCellHCount * W::screenPerCellVCount))
{
}

WorldTileVO& GameScreenView::tileVo(int column, int row)
{
    return tileVoArr_[static_cast<std::size_t>(column * W::screenPerCellVCount + row)];
}

} // namespace game
