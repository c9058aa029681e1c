#include "client/game/newbie/GuideTarget.h"

#include "client/game/newbie/GuideManager.h"
#include "runtime/controls/Control.h"
#include "runtime/core/Loop.h"

namespace game {

void GuideTarget::await(Control& screen, Find find)
{
    const GuideManager& now = GuideManager::getInstance();
    Loop::get().after(10, &screen, [&screen, find = std::move(find), record = now.record()] {
        GuideManager& guide = GuideManager::getInstance();
        if (!guide.isAt(record))
            return;
        if (DisplayObject* target = find())
            guide.goNext(target);
        else
            await(screen, find);
    });
}

} // namespace game
