#include "client/game/newbie/GuideManager.h"

#include "client/App.h"

namespace game {

GuideManager& GuideManager::getInstance()
{
    static auto* const instance = new Ref<GuideManager>(make<GuideManager>());
    return **instance;
}

void GuideManager::loadAssets()
{
    dispatchWith("guideInited");
}

Value GuideManager::getRGuideByStep(int step, int index)
{
    for (const Value& row : App::database["guide"]["records"].items())
        if (row["step"].toInt() == step && row["stepIndex"].toInt() == index)
            return row;
    return {};
}

void GuideManager::goBreakPoint(const std::string&)
{
    // There is nothing to lead through yet.
    over();
}

} // namespace game
