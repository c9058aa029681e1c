/*
 * Tells the player that a part of the game is not open yet, either in a titled window through
 * open() or in a brief notice through tell(). Both take their wording from closed().
 */
#include "client/game/window/screens/ClosedScreen.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(ClosedScreen)

namespace {

std::string closed() { return $("This place isn't open yet. Come back soon!"); }

} // namespace

ClosedScreen::ClosedScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void ClosedScreen::open(const std::string& id, const std::string& title, ScreenItem::Action back)
{
    const auto* screenId = std::get_if<std::string>(&back);
    // Only an empty screen id is replaced; other actions pass through unchanged. screenId points
    // into back, so it must not be used after this assignment.
    if (screenId && screenId->empty())
        back = NavManager::closeNav;
    SceneManager::getInstance().navManager->showScreen(screen<ClosedScreen>(), id, {{"complete", std::move(back)}},
                                                       Value::object({{"title", title}}));
}

void ClosedScreen::tell() { Alerts::tell(closed()); }

void ClosedScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    add(DisplayUtil::createLabel(closed(),
                                 {.x = 60, .y = 80, .size = 24, .align = Align::Center, .wordWrap = true, .width = 520}));
}

} // namespace game
