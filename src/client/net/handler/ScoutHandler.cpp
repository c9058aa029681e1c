/*
 * Feeds scout jobs from the city's data and from map updates into the job queue; map updates also
 * set the world view's flag.
 */
#include "client/net/handler/ScoutHandler.h"

#include "client/game/Game.h"
#include "client/game/map/view/WorldView.h"
#include "client/net/handler/Jobs.h"
#include "protocol/City.h"
#include "protocol/Map.h"

namespace game {

ScoutHandler::ScoutHandler()
{
    share(Protocol::S_BUILD_DATA, &ScoutHandler::takeCity);
    ProcessMessage::register_(Protocol::S_MAP_SCOUT_UPDATE, [](const Value& message) {
        const Value& jobs = message["data"]["scoutcd"];
        // A missing list changes nothing, whereas an empty one clears the flag and the jobs.
        if (!jobs.isList())
            return;
        WorldView::isHaveScoutCD = !jobs.empty();
        // The flag is already set when the map is told; without a map only the flag and the jobs
        // change.
        if (WorldView* map = Game::worldView())
            map->gameScreenTranstion();
        Jobs::takeScouts(jobs);
    });
}

void ScoutHandler::takeCity(const Value& data) { Jobs::takeScouts(data["scoutcd"]); }

} // namespace game
