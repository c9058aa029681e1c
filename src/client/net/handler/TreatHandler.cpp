/*
 * Passes the wounded to the treat manager and keeps the queue's treatment jobs. Every path ends
 * its update with checkDoTreat, so that the manager judges by the new state.
 */
#include "client/net/handler/TreatHandler.h"

#include "client/Manager/TreatManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/net/handler/Jobs.h"
#include "client/pushNotifier/Notifier.h"
#include "client/queue/QueueData.h"
#include "client/queue/QueueType.h"
#include "client/textures/LoadTexture.h"
#include "protocol/City.h"
#include "protocol/Troops.h"

namespace game {

constexpr int kHealedNotice = 22;

TreatHandler::TreatHandler()
{
    share(Protocol::S_BUILD_DATA, &TreatHandler::takeCity);
    listen(Protocol::S_CLINIC_CD_DATA, &TreatHandler::receiveTreatCD);
    listen(Protocol::S_UPDATE_WOUNDED_SOLIDER, &TreatHandler::receiveWounded);
}

void TreatHandler::takeCity(const Value& data)
{
    // The wounded go first, because takeJobs ends with the check that follows both.
    _sceneManager.treatManager->initWoundedSoliders(data["cure"]);
    takeJobs(data["curecd"]);
}

void TreatHandler::takeJobs(const Value& jobs)
{
    Jobs::take(jobs, QueueType::TREAT, [](QueueData& job, const Value& record) {
        job.treat()->isHelp = record["isHelp"].toInt();
        Jobs::notify(record, "您的英雄已治疗完毕", record["id"], Notifier::TYPE_CURE);
    });
    _sceneManager.treatManager->checkDoTreat();
}

void TreatHandler::receiveTreatCD(const Value& message)
{
    const Value& jobs = message["data"]["curecd"];
    // Jobs::take keeps the old jobs when it gets no list. Here a missing list means that no
    // treatment runs, so an empty one is put in its place to clear them.
    takeJobs(jobs.isList() ? jobs : Value::list());
    if (jobs.empty())
        FloatNotice::show(FloatNoticeData::ofRow(kHealedNotice, LoadTexture::getTexture("notice_clinic")));
}

void TreatHandler::receiveWounded(const Value& message)
{
    _sceneManager.treatManager->initWoundedSoliders(message["data"]["cure"]);
    // No jobs came with this message, so the check that takeJobs would make is called directly.
    _sceneManager.treatManager->checkDoTreat();
}

} // namespace game
