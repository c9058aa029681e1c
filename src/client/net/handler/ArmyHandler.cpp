/*
 * Turns march messages into queue entries, map drawing and arrival notices, and fight results into
 * a notice. The player's own marches go through the queue manager and March::armyDic before they
 * are drawn; those of others are only drawn. March::armyDic remembers which of the player's armies
 * have arrived and stayed, and decides whether an arrival is news.
 */
#include "client/net/handler/ArmyHandler.h"

#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/March.h"
#include "client/game/map/view/WorldView.h"
#include "client/gameData/RoleData.h"
#include "client/textures/LoadTexture.h"
#include "client/vo/record/Records.h"
#include "protocol/Login.h"
#include "protocol/Map.h"

namespace game {
namespace {

constexpr int kArrived = 19, kBackHome = 20, kVictory = 37, kDefeat = 38; // rows of `floatNotice`

void tellArrival(const Value& target)
{
    // An arrival at the player's own city coordinates counts as coming home; both coordinates have
    // to match.
    const bool home = target["tx"].toNumber() == RoleData::x && target["ty"].toNumber() == RoleData::y;
    FloatNotice::show(FloatNoticeData::ofRow(home ? kBackHome : kArrived, Value(LoadTexture::getTexture("boots"))));
}

void draw(const Value& march)
{
    // There may be no world map at the moment; the march is then not drawn.
    if (WorldView* map = Game::worldView())
        map->updateTroopMove(march);
}

} // namespace

ArmyHandler::ArmyHandler()
{
    listen(Protocol::S_TROOP_MOVE, &ArmyHandler::receiveMyArmyData);
    listen(Protocol::S_OTHER_PLAYER_ARMY, &ArmyHandler::receiveOtherArmyData);
    share(Protocol::S_MESSANGE_BALL, &ArmyHandler::takeOutcome);
}

void ArmyHandler::receiveMyArmyData(const Value& message)
{
    const Value& march = message["data"];
    // Marches under another user name must not get into the player's queue.
    if (!march.isObject() || march["username"].toText() != RoleData::userName)
        return;
    const std::string uid = march["uid"].toText();
    const auto queue = QueueData::of(QueueType::ARMY, march["remain_time"], march["total_time"]);
    queue->army()->id = march["uid"];
    queue->army()->path = march;
    _sceneManager.queueManager->setMultiQueues(queue, QueueType::ARMY);

    const bool arrived = march["remain_time"].toNumber() <= 0;
    // Tested before the entry below is made, or no arrival would be told. A first message with no
    // time left tells it and stores the uid; a second one for the same uid stays silent. Once the
    // army sets out again with time left, its entry goes, so its next arrival is told.
    if (arrived && !March::armyDic.contains(uid)) // else those who stay have fought
        tellArrival(march["path"]);
    // An army on its way or back from its return is removed; only one that stays at its target is
    // kept.
    if (arrived && march["state"].toInt() != ArmyState::RETURN)
        March::armyDic[uid] = queue;
    else
        March::armyDic.erase(uid);

    _sceneManager.navManager->updateActiveScreen(screen<March>());
    draw(march);
}

void ArmyHandler::receiveOtherArmyData(const Value& message)
{
    if (message["data"].isObject())
        draw(message["data"]);
}

void ArmyHandler::takeOutcome(const Value& data)
{
    const Value& battle = data["battle"];
    if (!battle.isObject())
        return;
    _sceneManager.mailManager->expectReport();
    const RBoss* boss = RBoss::get(battle["boss"].toInt());
    // A boss number without a table row gives null, and the opponent's "role" is named instead.
    const Value enemy = boss ? Value(boss->name()) : battle["role"];
    FloatNotice::show(
        FloatNoticeData::ofRow(battle["win"].toFlag() ? kVictory : kDefeat, LoadTexture::getTexture("notice_mail"), {enemy}));
}

} // namespace game
