#include "client/game/newbie/BaseGuideManager.h"

#include "client/App.h"
#include "client/vo/record/Records.h"

namespace game {

Value BaseGuideManager::getRGuideByStep(int step, int index)
{
    for (int i = 0, rows = RGuide::recordsLength(); i < rows; ++i)
        if (const RGuide& row = RGuide::getAt(i); row.step() == step && row.stepIndex() == index)
            return row.getData();
    return {};
}

Rect BaseGuideManager::scale2Game(const Rect& area)
{
    const double scale = App::getScaleX();
    return {area.x * scale, area.y * scale, area.width * scale, area.height * scale};
}

void BaseGuideManager::show(int newStep, int index)
{
    step = newStep;
    stepIndex = index;
}

void BaseGuideManager::goNext(const Rect&)
{
    const bool more = !getRGuideByStep(step, stepIndex + 1).isNull();
    show(more ? step : step + 1, more ? stepIndex + 1 : 1);
}

} // namespace game
