#include "client/game/city/InnerCity.h"

#include "client/App.h"

namespace game {

void InnerCity::reset()
{
    setScale(App::getDPIScale());
}

} // namespace game
