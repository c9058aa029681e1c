/*
 * Puts marches on their way to the player into the watch queue and sets the HUD's warning by the
 * worst of them. The warning is worked out from the queue and not from the message, so marches
 * told of earlier count as well.
 */
#include "client/net/handler/WatchHandler.h"

#include <algorithm>

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/ArmyState.h"
#include "protocol/Map.h"

namespace game {
namespace {

Ref<QueueData> incomingMarch(const Value& record)
{
    const auto job = QueueData::of(QueueType::WATCH, record["eTime"], record["totalTime"]);
    QueueWatchSubData& march = *job->watch();
    march.id = record["mid"];
    march.x = record["x"].toUint();
    march.y = record["y"].toUint();
    march.raidType = record["raidType"].toUint();
    return job;
}

/// 0 a caravan, 1 a reinforcement, 2 an attack.
int dangerOf(const QueueData& march)
{
    switch (march.watch()->raidType) {
    case ArmyState::TRANSPORT_RESOURCE: return 0;
    case ArmyState::RALLY_HELP:
    case ArmyState::NORMAL_HELP: return 1;
    // A type not named above counts as an attack, so an unknown march warns too strongly rather
    // than too weakly.
    default: return 2;
    }
}

} // namespace

WatchHandler::WatchHandler() { listen(Protocol::S_WATCH, &WatchHandler::receiveWatch); }

void WatchHandler::receiveWatch(const Value& message)
{
    const Value& data = message["data"];
    // The marches come either as the data itself or as a list within it.
    const Value& marches = data.isList() ? data : data["data"];
    for (const Value& record : marches.items())
        _sceneManager.queueManager->setMultiQueues(incomingMarch(record), QueueType::WATCH);
    warn();
}

void WatchHandler::warn()
{
    const auto marches = _sceneManager.queueManager->getQueues(QueueType::WATCH);
    // Set before the game is looked for, so the flag is right even when there is no game to show
    // the warning.
    MainUI::IS_HAVE_WARNING = !marches.empty();
    if (!Game::instance)
        return;
    if (marches.empty()) {
        Game::instance->hideFBIWarning();
    } else {
        // Indexed by danger, so the order has to match dangerOf: a caravan with a reinforcement
        // gives max(0, 1) = 1, blue; an attack among them gives 2, red.
        static constexpr const char* kTints[] = {"green", "blue", "red"};
        int danger = 0;
        for (const Ref<QueueData>& march : marches)
            danger = std::max(danger, dangerOf(*march));
        Game::instance->showFBIWarning(kTints[danger]);
    }
}

} // namespace game
