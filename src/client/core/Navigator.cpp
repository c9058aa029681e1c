/*
 * Once the base class has cleared the screens, clears temporary atlases and then sends the event;
 * a refusal skips both.
 */
#include "client/core/Navigator.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"

namespace game {

bool Navigator::removeAllScreens()
{
    if (!ScreenNavigator::removeAllScreens())
        return false;
    if (App::sAssets)
        App::sAssets->clearTempAtlas(1);
    dispatchWith(REMOVE_ALL_SCREENS_EVENT);
    return true;
}

} // namespace game
