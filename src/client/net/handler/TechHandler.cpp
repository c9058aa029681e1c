/*
 * Takes techs and running research from the city's full data and from building updates, which
 * share one method. Tech levels are stored first, then the research jobs are replaced, and last
 * the tech manager checks for idleness against the new jobs.
 */
#include "client/net/handler/TechHandler.h"

#include "client/Manager/TechManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/tech/TechIcon.h"
#include "client/net/handler/Jobs.h"
#include "client/pushNotifier/Notifier.h"
#include "client/queue/QueueData.h"
#include "client/queue/QueueType.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"

namespace game {

constexpr int kResearchedNotice = 2;

TechHandler::TechHandler()
{
    share(Protocol::S_BUILD_DATA, &TechHandler::takeTechs);
    share(Protocol::S_BUILD_UPDATE, &TechHandler::takeTechs);
}

static void announce(const Value& tech)
{
    // Icon and name come from the local table, the level from the server.
    const auto row = RTechUpdate::get(tech["id"].toInt());
    FloatNotice::show(
        FloatNoticeData::ofRow(kResearchedNotice, TechIcon::getTechIconPath(row.icon()), {row.name(), tech["lv"].toInt()}));
}

void TechHandler::takeTechs(const Value& data)
{
    const Value& techs = data["techs"];
    for (const Value& tech : techs.items())
        _sceneManager.techManager->setTechData(tech);
    // A single tech is taken as research just finished and gets a notice; longer or empty lists
    // are stored silently.
    if (techs.size() == 1)
        announce(techs[0]);
    // Without a job list the running research stands, so there is no idle check either.
    if (!data["techscd"].isList())
        return;
    Jobs::take(data["techscd"], QueueType::TECH, [](QueueData& job, const Value& record) {
        job.tech()->newlv = record["newlv"].toInt();
        job.tech()->isHelp = record["isHelp"].toInt();
        Jobs::notify(record, "科技升级完毕", record["id"], Notifier::TYPE_TECH);
    });
    _sceneManager.techManager->checkTechIdle();
}

} // namespace game
