/*
 * Passes running bonuses to their managers and turns the shield's end time into a queue entry.
 * City data brings the full bonus list, a separate message adds or updates one.
 */
#include "client/net/handler/BuffHandler.h"

#include <algorithm>

#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/TimeSync.h"
#include "client/gameData/RoleData.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "protocol/Login.h"

namespace game {

BuffHandler::BuffHandler()
{
    share(Protocol::S_BUILD_DATA, &BuffHandler::takeCity);
    share(Protocol::S_PLAYER_DATA, &BuffHandler::takeShield);
    ProcessMessage::register_(Protocol::S_BUFF_ADD,
                              [this](const Value& message) { _sceneManager.buffManager->addOrUpdateBuff(message["data"]); });
}

void BuffHandler::takeCity(const Value& data)
{
    if (data["buffcd"].isList())
        _sceneManager.buffManager->initBuffList(data["buffcd"]);
    // Zero time left skips the call, so it doesn't reset the lab.
    if (const int left = data["remainTime"].toInt())
        _sceneManager.bodyLabManager->initBuff(left);
}

void BuffHandler::takeShield(const Value& data)
{
    if (!data.has("defendtime"))
        return;
    // Seconds become milliseconds: an end of 1000 at time 940000 leaves 60000. Keep 0.0 as the
    // first argument, since std::max returns the first when the second is NaN.
    RoleData::defTime = std::max(0.0, data["defendtime"].toNumber() * 1000 - TimeSync::now()); // 0 for what is no number
    const auto shield = make<QueueData>();
    shield->setType(QueueType::DEFENCE);
    shield->setETime(RoleData::defTime);
    shield->totalTime = RoleData::defTime;
    // An expired shield is passed on too, with zero time.
    _sceneManager.queueManager->setQueues({shield}, QueueType::DEFENCE);
}

} // namespace game
