/*
 * Keeps the ammunition queue and the stock of bullets in step with the server. City data, which
 * other handlers can share, goes through takeCity and sets both silently, while a later queue
 * update also plans local notifications and can show a float notice. Both paths hand the job list
 * to Jobs::takeBullets before checkAmmoIdle runs, so the check comes after the new queue is in
 * place.
 */
#include "client/net/handler/BulletHandler.h"

#include "client/Manager/BulletManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/net/handler/Jobs.h"
#include "client/pushNotifier/Notifier.h"
#include "protocol/City.h"
#include "protocol/Troops.h"

namespace game {

constexpr int kProducedNotice = 4;

BulletHandler::BulletHandler()
{
    share(Protocol::S_BUILD_DATA, &BulletHandler::takeCity);
    ProcessMessage::register_(Protocol::S_UPDATE_BULLET_CD, [this](const Value& message) {
        const Value& jobs = message["data"]["bulletcd"];
        if (!jobs.isList())
            return;
        Jobs::takeBullets(jobs);
        for (const Value& job : jobs.items())
            Jobs::notify(job, "您的弹药制造完毕", job["id"], Notifier::TYPE_BULLETS);
        _sceneManager.bulletManager->checkAmmoIdle();
        // An empty list means that no job is left, so the production notice shows here. takeCity
        // shows none for the same empty list.
        if (jobs.empty())
            FloatNotice::show(FloatNoticeData::ofRow(kProducedNotice, "assets/images/bulletIcon/0001.jpg"));
    });
    ProcessMessage::register_(Protocol::S_SEND_BULLET, [this](const Value& message) {
        _sceneManager.bulletManager->setBullets(message["data"]["bullet"]);
    });
}

void BulletHandler::takeCity(const Value& data)
{
    if (data["bulletcd"].isList()) {
        Jobs::takeBullets(data["bulletcd"]);
        _sceneManager.bulletManager->checkAmmoIdle();
    }
    if (data["bullet"].isList())
        _sceneManager.bulletManager->setBullets(data["bullet"]);
}

} // namespace game
