#include "client/game/newbie/GuideManager.h"

#include "client/game/Game.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/MainUI.h"

namespace game {

GuideManager& GuideManager::getInstance()
{
    static auto* const instance = new Ref<GuideManager>(make<GuideManager>());
    return **instance;
}

void GuideManager::setInGuide(bool on)
{
    inGuide_ = on;
    if (const MainUI* hud = Game::hud())
        hud->buttonSprite->setVisible(!on && MainUI::uiState <= MainUI::UI_2);
}

void GuideManager::loadAssets() { dispatchWith("guideInited"); }

void GuideManager::goBreakPoint(const std::string&)
{
    // There is nothing to lead through yet.
    over();
}

} // namespace game
