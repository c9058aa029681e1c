/*
 * Turns a rally into a queue job, passes the war list to the war manager and announces wars. Each
 * message has its own method, and they share no state here.
 */
#include "client/net/handler/WarHandler.h"

#include "client/Manager/QueueManager.h"
#include "client/Manager/WarManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/gameData/RoleData.h"
#include "protocol/War.h"

namespace game {

constexpr int kOwnWarNotice = 24, kOtherWarNotice = 25;

WarHandler::WarHandler()
{
    listen(Protocol::S_WAR_RALLY_INFO, &WarHandler::receiveRallyInfo);
    listen(Protocol::S_WAR_LIST, &WarHandler::warListHandler);
    listen(Protocol::S_WAR_NOTICE, &WarHandler::noticeHandler);
}

void WarHandler::receiveRallyInfo(const Value& message)
{
    const Value& rally = message["data"];
    if (!rally.isObject())
        return;
    // The time left goes first, the total second.
    const auto job = QueueData::of(QueueType::WAR_RALLY, rally["remain_time"], rally["time"]);
    job->state = rally["state"].toInt();
    job->rally()->id = rally["uid"];
    // The whole record is kept with the job, beside the id and state taken from it.
    job->rally()->path = rally;
    _sceneManager.queueManager->setMultiQueues(job, QueueType::WAR_RALLY);
}

void WarHandler::warListHandler(const Value& message) { _sceneManager.warManager->update(message["data"]); }

void WarHandler::noticeHandler(const Value& message)
{
    const Value& war = message["data"];
    // A war of the player's own alliance names the role and the target; one of another alliance
    // gives only its tag.
    if (war["legion"].equals(RoleData::allianceId))
        FloatNotice::show(FloatNoticeData::ofRow(kOwnWarNotice, {}, {war["frole"], WarManager::targetOf(war)}));
    else
        FloatNotice::show(FloatNoticeData::ofRow(kOtherWarNotice, {}, {war["legionTap"]}));
}

} // namespace game
