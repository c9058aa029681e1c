#include "client/game/newbie/GuideManager.h"

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/MainUI.h"
#include "client/vo/record/Records.h"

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

Value GuideManager::getRGuideByStep(int step, int index)
{
    for (int i = 0, rows = RGuide::recordsLength(); i < rows; ++i)
        if (const RGuide& row = RGuide::getAt(i); row.step() == step && row.stepIndex() == index)
            return row.getData();
    return {};
}

void GuideManager::goNext(const Rect&)
{
    const bool more = !getRGuideByStep(step, stepIndex + 1).isNull();
    show(more ? step : step + 1, more ? stepIndex + 1 : 1);
}

Rect GuideManager::scale2Game(const Rect& area)
{
    const double scale = App::getScaleX();
    return {area.x * scale, area.y * scale, area.width * scale, area.height * scale};
}

void GuideManager::goBreakPoint(const std::string&)
{
    // There is nothing to lead through yet.
    over();
}

} // namespace game
