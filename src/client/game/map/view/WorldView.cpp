#include "client/game/map/view/WorldView.h"

#include "client/App.h"
#include "client/game/Game.h"

namespace game {

double WorldView::getScale()
{
    const WorldView* map = Game::instance ? Game::instance->worldView() : nullptr;
    return map ? map->scaleX() : App::getMinScale();
}

} // namespace game
