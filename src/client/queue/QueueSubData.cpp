/*
 * Carries out the end of a job for each kind: `complete` when the time is up, `cancel` when the
 * player gives up. Kinds whose end the device would announce first withdraw that notification, by
 * the same id and a tag for the kind, and then report to the server or, for quests, to the quest
 * manager. Kinds that don't override a method inherit the empty one of the base, so calling it
 * does nothing.
 */
#include "client/queue/QueueSubData.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/QuestManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/ICity.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/quest/QuestKind.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Localization.h"
#include "protocol/City.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Map.h"
#include "protocol/Troops.h"

namespace game {
namespace {

constexpr int kQuestNotice = 15;

SceneManager& managers() { return SceneManager::getInstance(); }

void sendId(int head, const Value& id) { Conn::send(head, {{"id", id}}); }

/// Plots of obstacles go out as text.
void sendPlot(int head, const Value& pos) { Conn::send(head, {{"pos", pos.toText()}}); }

// An unknown quest type gives an empty name and not a failure.
std::string questName(int questType)
{
    const QuestKind* kind = QuestKind::of(questType);
    return kind ? $(kind->name) : "";
}

} // namespace

// The id only says what type of building it is; the plot says which one, and `state` which sort of
// work has ended.
void QueueBuildSubData::complete()
{
    Notifier::cancelLocalNotification(id.toText(), Notifier::TYPE_BUILD);
    SendMessage::sendBuildComplete(id.toInt(), pos, state);
    managers().buildingManager->removeMovie();
    leadGuideOn();
}

// The job may run out before the player has used the free finish, so both steps of a pair lead to
// the same next one: after the first building UPGRADE_START, after the upgrade QUEST_START. At
// other steps the guide is left alone.
void QueueBuildSubData::leadGuideOn()
{
    GuideManager& guide = GuideManager::getInstance();
    if (guide.isAt(GuideStep::BUILD_RUNS, GuideStep::FREE_BUILD)) {
        guide.showFullScreenMask();
        // The callback captures nothing, so it doesn't depend on this sub-data still existing when
        // it runs.
        if (ICity* city = managers().buildingManager->city)
            city->showTown(0.5, [] { GuideManager::getInstance().show(GuideStep::UPGRADE_START); });
    } else if (guide.isAt(GuideStep::UPGRADE_RUNS, GuideStep::FREE_UPGRADE)) {
        guide.show(GuideStep::QUEST_START);
    }
}

void QueueTechSubData::complete()
{
    Notifier::cancelLocalNotification(id.toText(), Notifier::TYPE_TECH);
    sendId(Protocol::C_UPGRADE_TECH_COMPLETE, id);
}

// Only sends the request. The device's notification isn't withdrawn here, unlike in `complete`;
// `JobBar::giveUp` is handed its tag.
void QueueTechSubData::cancel() { sendId(Protocol::C_TECH_UPGRADE_CANCEL, id); }

void QueueBulletSubData::complete()
{
    Notifier::cancelLocalNotification(id.toText(), Notifier::TYPE_BULLETS);
    sendId(Protocol::C_GET_UPBULLET_DONE, id);
}

void QueueBulletSubData::cancel() { sendId(Protocol::C_CANCLE_BULLET, id); }

void QueueScoutSubData::complete()
{
    // The flag is static and is lowered even when there is no map view. It comes before the call
    // to the map, so the map finds the cool-down already over.
    WorldView::isHaveScoutCD = false;
    if (WorldView* map = Game::worldView())
        map->gameScreenTranstion();
    sendId(Protocol::C_SCOUT__TIME_UP, id);
}

void QueueTrapSubData::complete()
{
    Notifier::cancelLocalNotification(id.toText(), Notifier::TYPE_TRAP);
    sendId(Protocol::C_PRODUCE_TRAP_DONE, id);
}

void QueueTrapSubData::cancel() { sendId(Protocol::C_CANCLE_TRAP, id); }

// Sends nothing itself: the quest manager gets the sub-data and decides what follows, and the
// player sees a notice with the name of the quest's kind.
void QueueQuestSubData::complete()
{
    Notifier::cancelLocalNotification(id.toText(), Notifier::TYPE_TASK);
    managers().questManager->updateQuest(*this);
    FloatNotice::show(FloatNoticeData::ofRow(kQuestNotice, "assets/images/questIcon/1000.png", {questName(questType)}));
}

void QueueTreatSubData::complete()
{
    Notifier::cancelLocalNotification(id.toText(), Notifier::TYPE_CURE);
    sendId(Protocol::C_HEAL_COMPLETE, id);
}

void QueueTreatSubData::cancel() { sendId(Protocol::C_HEAL_CANCEL, id); }

void QueueDecomposeData::complete() { SendMessage::sendDecomposeQueueComplete(id); }

void QueueDecomposeData::cancel() { sendId(Protocol::C_CANCEL_EQUIPMENT, id); }

// The id is the plot here, so it goes out as `pos` and as text, through `sendPlot` and not
// `sendId`. `cancel` must keep to the same form.
void QueueGarbageSubData::complete()
{
    Notifier::cancelLocalNotification(id.toText(), Notifier::TYPE_GARBAGE);
    sendPlot(Protocol::C_DISMANTLE_GARBAGE_COMPLETE, id);
    managers().buildingManager->removeMovie(false);
}

void QueueGarbageSubData::cancel() { sendPlot(Protocol::C_CANCEL_DISMANTLE_GARBAGE, id); }

// The request names no job, so its data is an empty object.
void QueueHeroStaminaSubData::complete() { Conn::send(Protocol::C_HERO_STAMINA, Value::object()); }

} // namespace game
