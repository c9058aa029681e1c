/*
 * Looks for a control again and again, and either hands it to the guide, gives up quietly or
 * reports the player as lost.
 */
#include "client/game/newbie/GuideTarget.h"

#include "client/game/newbie/Guide.h"
#include "client/game/newbie/GuideManager.h"
#include "runtime/controls/Control.h"
#include "runtime/core/Loop.h"

namespace game {

void GuideTarget::await(Control& screen, Find find, int triesLeft)
{
    const GuideManager& now = GuideManager::getInstance();
    // The record is noted before the wait and compared after it. With 300 tries left there are 301
    // looks before LOST.
    Loop::get().after(10, &screen, [&screen, find = std::move(find), triesLeft, record = now.record()] {
        GuideManager& guide = GuideManager::getInstance();
        if (!guide.isAt(record))
            return;
        if (DisplayObject* target = find())
            guide.goNext(target);
        else if (triesLeft > 0)
            await(screen, find, triesLeft - 1);
        else if (guide.guide)
            guide.guide->dispatchWith(Guide::LOST);
    });
}

} // namespace game
