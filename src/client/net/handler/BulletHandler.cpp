#include "client/net/handler/BulletHandler.h"

#include "client/Manager/BulletManager.h"
#include "client/Manager/TreatManager.h"
#include "client/Manager/WallManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/net/Protocol.h"
#include "client/net/handler/Jobs.h"
#include "client/pushNotifier/Notifier.h"

namespace game {

constexpr int kProducedNotice = 4;

BulletHandler::BulletHandler()
{
    ProcessMessage::register_(Protocol::S_UPDATE_BULLET_CD, [this](const Value& message) {
        const Value& jobs = message["data"]["bulletcd"];
        if (!jobs.isList())
            return;
        Jobs::takeBullets(jobs);
        for (const Value& job : jobs.items())
            Jobs::notify(job, "您的弹药制造完毕", job["id"], Notifier::TYPE_BULLETS);
        _sceneManager.bulletManager->checkAmmoIdle();
        if (jobs.empty())
            FloatNotice::show(FloatNoticeData::ofRow(kProducedNotice, "assets/images/bulletIcon/0001.jpg"));
    });
    ProcessMessage::register_(Protocol::S_SEND_BULLET, [this](const Value& message) {
        _sceneManager.bulletManager->setBullets(message["data"]["bullet"]);
    });
    ProcessMessage::register_(Protocol::S_SEND_TRAP,
                              [this](const Value& message) { _sceneManager.wallManager->setTrapData(message["data"]["traps"]); });
    ProcessMessage::register_(Protocol::S_UPDATE_WOUNDED_SOLIDER, [this](const Value& message) {
        _sceneManager.treatManager->initWoundedSoliders(message["data"]["cure"]);
        _sceneManager.treatManager->checkDoTreat();
    });
}

} // namespace game
