/*
 * Keeps the wall manager's traps and the queue's trap jobs up to date. The city's data brings both
 * at once and silently; later the stock and the jobs come in messages of their own, and the latter
 * can raise a notice.
 */
#include "client/net/handler/TrapHandler.h"

#include "client/Manager/WallManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/net/handler/Jobs.h"
#include "client/pushNotifier/Notifier.h"
#include "protocol/City.h"
#include "protocol/Troops.h"

namespace game {

constexpr int kProducedNotice = 3;

TrapHandler::TrapHandler()
{
    share(Protocol::S_BUILD_DATA, &TrapHandler::takeCity);
    ProcessMessage::register_(Protocol::S_SEND_TRAP,
                              [this](const Value& message) { _sceneManager.wallManager->setTrapData(message["data"]["traps"]); });
    ProcessMessage::register_(Protocol::S_UPDATE_TRAP_CD, [](const Value& message) {
        const Value& jobs = message["data"]["trapcd"];
        Jobs::takeTraps(jobs);
        for (const Value& job : jobs.items())
            Jobs::notify(job, "您的陷阱已制造完毕", job["id"], Notifier::TYPE_TRAP);
        // An empty list means that nothing is being made any more, hence the notice. Asking for a
        // list first keeps a message without that part from counting as the end.
        if (jobs.isList() && jobs.empty())
            FloatNotice::show(FloatNoticeData::ofRow(kProducedNotice, "assets/images/trapIcon/4.png"));
    });
}

void TrapHandler::takeCity(const Value& data)
{
    _sceneManager.wallManager->setTrapData(data["traps"]);
    Jobs::takeTraps(data["trapcd"]);
}

} // namespace game
