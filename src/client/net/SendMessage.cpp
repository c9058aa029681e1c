/*
 * Turns the game's actions into requests: each method packs its arguments into a JSON object under
 * the keys of its head and passes it to Conn::send. Nothing here waits for an answer or returns
 * one; replies arrive through the message handlers and Conn::onReply. Since all requests take that
 * road, an equal one within 100 ms of the last is dropped. The buff requests also change the buff
 * manager first, and the alliance lists read the player's symbol id, so both need the managers to
 * exist.
 */
#include "client/net/SendMessage.h"

#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuffManager.h"
#include "client/core/SceneManager.h"
#include "client/net/Conn.h"
#include "protocol/Alliance.h"
#include "protocol/Chat.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Mail.h"
#include "protocol/Map.h"
#include "protocol/Quests.h"
#include "protocol/Troops.h"
#include "protocol/War.h"

namespace game {
namespace {

/// Lists of alliances are those of the player's language.
int languageId() { return SceneManager::getInstance().allianceManager->getsymbolId(); }

} // namespace

// City and its queues.

void SendMessage::sendBuild(int id, int pos) { Conn::send(Protocol::C_UPBUILD, Value::object({{"id", id}, {"pos", pos}})); }

// Has the keys of sendBuild and the price in gold, which goes out as the caller gives it.
void SendMessage::sendInstantBuild(int id, int pos, int gold)
{
    Conn::send(Protocol::C_INSTANT_BUILD, Value::object({{"id", id}, {"pos", pos}, {"gold", gold}}));
}

void SendMessage::sendDeconStruct(int id, int pos)
{
    Conn::send(Protocol::C_DECONSTRUCT_BUILDING, Value::object({{"id", id}, {"pos", pos}}));
}

// The type goes along with id and position here, which sendBuild doesn't need.
void SendMessage::sendBuildComplete(int id, int pos, int type)
{
    Conn::send(Protocol::C_UPBUILD_DONE, Value::object({{"id", id}, {"pos", pos}, {"type", type}}));
}

// Names the queue by position alone. A single pair in braces takes the overload of Conn::send that
// builds the object itself, so Value::object isn't needed.
void SendMessage::sendCanelQueue(int pos) { Conn::send(Protocol::C_CACEL_BUILDING_QUEUE, {{"pos", pos}}); }

void SendMessage::sendFreeBuilding(int pos) { Conn::send(Protocol::C_BUILDING_FREE, {{"pos", pos}}); }

// Quests.

void SendMessage::sendCollectQuest(int questId) { Conn::send(Protocol::C_GET_QUEST_REWARD, {{"id", questId}}); }

// An empty object and not an empty Value: Conn::send can add its loading mark only to an object.
void SendMessage::sendGetQuest() { Conn::send(Protocol::C_GET_QUEST, Value::object()); }

void SendMessage::sendGetQuestByType(int questType) { Conn::send(Protocol::C_GET_QUEST_TYPE, {{"type", questType}}); }

// The quest id is a Text here, while sendCollectQuest takes a number and has another head.
void SendMessage::sendQuestStart(const Text& questId, int questType)
{
    Conn::send(Protocol::C_QUEST_START, Value::object({{"id", questId}, {"type", questType}}));
}

// Sends the same body as sendQuestStart. The repetition check compares heads too, so a start and a
// reward request for one quest can follow each other at once.
void SendMessage::sendGetQuestReward(const Text& questId, int questType)
{
    Conn::send(Protocol::C_QUEST_GET_REWARD, Value::object({{"id", questId}, {"type", questType}}));
}

// Carries no quest id; the head is the whole request.
void SendMessage::sendTimeQuestComplete() { Conn::send(Protocol::C_TIMEQUEST_COMPLETE, Value::object()); }

// Items and buffs.

void SendMessage::sendBuyItem(int itemId, int itemNum, int useNow, const Text& param)
{
    // The flag useNow is written as a number, not as true or false.
    Conn::send(Protocol::C_BUY_ITEM, Value::object({{"id", itemId}, {"num", itemNum}, {"useNow", useNow}, {"param", param}}));
}

void SendMessage::sendUseItem(int itemId, int itemNum, const Text& param)
{
    // To use several, pass the count: five equal calls in a row within 100 ms send one request,
    // while one call with itemNum 5 asks for all five.
    Conn::send(Protocol::C_USE_ITEM, Value::object({{"id", itemId}, {"num", itemNum}, {"param", param}}));
}

void SendMessage::sendStartBuff(int buffDetailId)
{
    // Comes before the request and doesn't depend on it: the manager's entry is handled even when
    // Conn::send drops the request as a repetition.
    SceneManager::getInstance().buffManager->spcialDelete(buffDetailId);
    Conn::send(Protocol::C_START_BUFF, {{"id", buffDetailId}});
}

void SendMessage::sendInstantBuff(int id, int diamond)
{
    // The same step as in sendStartBuff, with the id that the request names; keep the two alike.
    SceneManager::getInstance().buffManager->spcialDelete(id);
    Conn::send(Protocol::C_INSTANT_BUFF, Value::object({{"id", id}, {"diamond", diamond}}));
}

// Mail.

void SendMessage::sendNewMail(const Text& subject, const Text& content, const Text& toUserName)
{
    // The keys differ from the parameters: the content goes as `body` and the receiver as
    // `toRole`.
    Conn::send(Protocol::C_SEND_MAIL, Value::object({{"subject", subject}, {"body", content}, {"toRole", toUserName}}));
}

// One mail goes under `uid`; the requests for several use `uids`.
void SendMessage::sendSaveMail(const Text& id) { Conn::send(Protocol::C_SVAE_MAIL, {{"uid", id}}); }

// The caller brings the list of ids ready-made, and it goes into the request unchanged.
void SendMessage::sendDeleteMail(const Value& ids) { Conn::send(Protocol::C_DELETE_MAIL, {{"uids", ids}}); }

void SendMessage::sendMarkMail(const Value& ids) { Conn::send(Protocol::C_MAIL_MARK, {{"uids", ids}}); }

void SendMessage::sendGetMailInfo(const Text& id) { Conn::send(Protocol::C_MAIL_INFO, {{"uid", id}}); }

void SendMessage::sendGetMailListByType(int type) { Conn::send(Protocol::C_MAIL_LIST, {{"type", type}}); }

void SendMessage::sendGetMailNum() { Conn::send(Protocol::C_MAIL_NUM, Value::object()); }

// Has no receiver, unlike sendNewMail; the head alone makes the difference.
void SendMessage::sendAllMemberMail(const Text& subject, const Text& content)
{
    Conn::send(Protocol::C_SEND_ALL_MAIL, Value::object({{"subject", subject}, {"body", content}}));
}

void SendMessage::sendGetMailReward(const Text& mailId) { Conn::send(Protocol::C_GET_MAIL_ITEM_REWARDS, {{"uid", mailId}}); }

// Alliance.

void SendMessage::sendAllianceName(const Text& allianceName)
{
    Conn::send(Protocol::C_CHECK_ALLIANCE_NAME, {{"name", allianceName}});
}

// The tag travels as `sname`, as it does in sendCreateAlliance.
void SendMessage::sendAllianceTag(const Text& allianceTag)
{
    Conn::send(Protocol::C_CHECK_ALLIANCE_TAG, {{"sname", allianceTag}});
}

// The parameter languageId hides the function of that name above, so the caller's choice is sent
// and not the player's current setting. The last argument goes as `lSet`, the key that
// sendChangeAllianceJoin uses later.
void SendMessage::sendCreateAlliance(const Text& name, const Text& tag, int symbolId, int languageId, int set)
{
    Conn::send(
        Protocol::C_CREATE_ALLIANCE,
        Value::object({{"name", name}, {"sname", tag}, {"symbolId", symbolId}, {"languageId", languageId}, {"lSet", set}}));
}

// The result of languageId goes under `symbolId`, not under `languageId`. It is read anew for each
// request, so a changed setting counts from the next page on.
void SendMessage::sendAllianceList(int pageNum, int pageSize)
{
    Conn::send(Protocol::C_ALLIANCE_LIST, Value::object({{"symbolId", languageId()}, {"num", pageNum}, {"size", pageSize}}));
}

void SendMessage::sendCommendAllianceList() { Conn::send(Protocol::C_GET_RECOMMEND_ALLIANCES, {{"symbolId", languageId()}}); }

// Uses the head of sendAllianceList; the added `name` is all that makes it a search. A change to
// the keys of one belongs in the other too.
void SendMessage::sendSearchAllianceList(int pageNum, int pageSize, const Text& name)
{
    Conn::send(Protocol::C_ALLIANCE_LIST,
               Value::object({{"symbolId", languageId()}, {"num", pageNum}, {"size", pageSize}, {"name", name}}));
}

void SendMessage::sendJoinAlliance(const Text& uid) { Conn::send(Protocol::C_JOIN_ALLIANCE, {{"uid", uid}}); }

void SendMessage::sendQuitAlliance(const Text& uid) { Conn::send(Protocol::C_QUIT_ALLIANCE, {{"uid", uid}}); }

void SendMessage::sendDisbandAlliance(const Text& uid) { Conn::send(Protocol::C_DISBAND_ALLIANCE, {{"uid", uid}}); }

void SendMessage::sendGetAllianceInfo(const Text& uid) { Conn::send(Protocol::C_ALLIANCE_INFO, {{"uid", uid}}); }

void SendMessage::sendGetMemberList(const Text& uid) { Conn::send(Protocol::C_ALLIANCE_MEMEBER_LIST, {{"uid", uid}}); }

// The key is `userName` here but `username` in sendQueueHelp. JSON keys are case-sensitive, so the
// spellings can't be exchanged.
void SendMessage::sendKickMember(const Text& userName) { Conn::send(Protocol::C_KICK_MEMEBER, {{"userName", userName}}); }

void SendMessage::sendTransfer(const Text& userName) { Conn::send(Protocol::C_TRANSFER, {{"userName", userName}}); }

// The id is a Value, so a number stays a number and a text stays a text in the request.
void SendMessage::sendAddQueueHelp(const Value& id, int queueType)
{
    Conn::send(Protocol::C_QUEUE_ADD_HELP, Value::object({{"id", id}, {"type", queueType}}));
}

// Names the player besides the queue, which sendAddQueueHelp doesn't do.
void SendMessage::sendQueueHelp(const Value& id, int queueType, const Text& username)
{
    Conn::send(Protocol::C_QUEUE_HELP, Value::object({{"id", id}, {"type", queueType}, {"username", username}}));
}

void SendMessage::sendAllHelp() { Conn::send(Protocol::C_QUEUE_HELP_ALL, Value::object()); }

// The number goes out as `right`, and the member as `userName` with a capital N.
void SendMessage::sendChangeRight(const Text& name, int num)
{
    Conn::send(Protocol::C_CHANGE_RIGHT, Value::object({{"userName", name}, {"right", num}}));
}

void SendMessage::sendChangeNotice(const Text& txt) { Conn::send(Protocol::C_CHANGE_NOTICE, {{"notice", txt}}); }

void SendMessage::sendAddApplication(const Text& allianceUid) { Conn::send(Protocol::C_ADD_APPLICATION, {{"uid", allianceUid}}); }

void SendMessage::sendApplicationList() { Conn::send(Protocol::C_APPLICATION_LIST, Value::object()); }

// One type holds for all the names in the request; different decisions need separate calls.
void SendMessage::sendProcessApplication(const Value& names, int type)
{
    Conn::send(Protocol::C_PROCESS_APPLICATION, Value::object({{"usernames", names}, {"type", type}}));
}

void SendMessage::sendAllianceGiftList() { Conn::send(Protocol::C_GET_ALLIANCE_GIFT_List, Value::object()); }

void SendMessage::sendOpenGiftBox(const Text& uid) { Conn::send(Protocol::C_OEPN_GIFT_BOX, {{"uid", uid}}); }

// Shares its head with sendClearSingleBox. Without a uid the request names no box, so an added key
// here would change what it asks for.
void SendMessage::sendClearGiftBox() { Conn::send(Protocol::C_CLAER_GIFT, Value::object()); }

// The uid is what sets this apart from sendClearGiftBox.
void SendMessage::sendClearSingleBox(const Text& uid) { Conn::send(Protocol::C_CLAER_GIFT, {{"uid", uid}}); }

void SendMessage::sendChangeAllianceJoin(int lSet) { Conn::send(Protocol::C_SEND_CHANGEALLIANCE_JOIN, {{"lSet", lSet}}); }

// Wars and rallies.

void SendMessage::sendSupport() { Conn::send(Protocol::C_ZENGYUAN, Value::object()); }

// The boss flag goes as a number; the other three keys are those of sendGetMapPrisonList.
void SendMessage::sendRallyCheck(unsigned c, unsigned x, unsigned y, int isBoss)
{
    Conn::send(Protocol::C_WAR_RALLY_CHECK, Value::object({{"c", c}, {"x", x}, {"y", y}, {"isBoss", isBoss}}));
}

void SendMessage::sendWarRally(int type) { Conn::send(Protocol::C_WAR_LIST, {{"type", type}}); }

// The id travels as `mid`, not as `id`.
void SendMessage::sendWarDetailList(const Text& id) { Conn::send(Protocol::C_WAR_HELP_LIST, {{"mid", id}}); }

void SendMessage::sendMemeberHelpInfo(const Text& username)
{
    Conn::send(Protocol::C_MEMBER_HELP_INFO, {{"username", username}});
}

void SendMessage::sendNormalHelpList() { Conn::send(Protocol::C_NORMAL_HELP_LIST, Value::object()); }

void SendMessage::sendBackArmyList() { Conn::send(Protocol::C_SEND_BACK_ARMY, Value::object()); }

// Heroes, training and prison.

void SendMessage::sendUpHeroSkill(int skillId) { Conn::send(Protocol::C_UP_HERO_SKILL, {{"id", skillId}}); }

// Three different ids go out: `id`, the hero's `heroId`, and the scene's, which is shortened to
// `sid`. endExplore needs only the first.
void SendMessage::startExplore(int id, const Text& heroId, int sceneId)
{
    Conn::send(Protocol::C_START_EXPLORE, Value::object({{"id", id}, {"heroId", heroId}, {"sid", sceneId}}));
}

void SendMessage::endExplore(int id) { Conn::send(Protocol::C_END_EXPLORE, {{"id", id}}); }

void SendMessage::getExploreInfo(int id) { Conn::send(Protocol::C_GET_EXPLORE, {{"id", id}}); }

void SendMessage::sendUnlockExplore() { Conn::send(Protocol::C_UNLOCK_EXPLORE, Value::object()); }

// Pages are `page` and `pageSize` here, while the alliance lists say `num` and `size`.
void SendMessage::sendGetPrisonHeroList(int curPage, int pagesize)
{
    Conn::send(Protocol::C_GET_PRISON_HERO_LIST, Value::object({{"page", curPage}, {"pageSize", pagesize}}));
}

// Sends the page and its size besides the hero, with the same keys as sendGetPrisonHeroList.
void SendMessage::sendFreeHero(const Text& heroUid, int curPage, int pagesize)
{
    Conn::send(Protocol::C_FREE_HERO, Value::object({{"uid", heroUid}, {"page", curPage}, {"pageSize", pagesize}}));
}

// The amount goes out as `money`.
void SendMessage::sendOfferReward(const Text& heroUid, int mcount)
{
    Conn::send(Protocol::C_SEND_HERO_REWARD, Value::object({{"uid", heroUid}, {"money", mcount}}));
}

void SendMessage::sendGetPrisonPostion(const Text& heroUid) { Conn::send(Protocol::C_GET_PRISONER_POSITION, {{"uid", heroUid}}); }

void SendMessage::sendGetMapPrisonList(unsigned c, unsigned x, unsigned y)
{
    Conn::send(Protocol::C_MAP_PRISON_HERO_LIST, Value::object({{"c", c}, {"x", x}, {"y", y}}));
}

// The body is the same as in sendFreeHero, so the head alone decides between freeing and killing;
// take care when copying one from the other.
void SendMessage::sendKillHero(const Text& heroUid, int curPage, int pagesize)
{
    Conn::send(Protocol::C_KILL_HERO, Value::object({{"uid", heroUid}, {"page", curPage}, {"pageSize", pagesize}}));
}

void SendMessage::sendGetCemeteryHeroList(int curPage, int pagesize)
{
    Conn::send(Protocol::C_KILLED_HERO_LIST, Value::object({{"page", curPage}, {"pageSize", pagesize}}));
}

void SendMessage::sendFreeReceiveHero(const Text& heroUid) { Conn::send(Protocol::C_FREE_RECEIVE_HERO, {{"uid", heroUid}}); }

// Equipment, troops and traps.

void SendMessage::sendDecomposeItems(const Value& uids) { Conn::send(Protocol::C_DECOMPOSE_EQUIP, {{"uids", uids}}); }

// The cost goes as `diamond`, and the stuff is passed on as the caller built it.
void SendMessage::sendInstandDecomposeItems(int id, int cost, const Value& stuff)
{
    Conn::send(Protocol::C_INSTAND_DECOMPOSE_EQUIP, Value::object({{"id", id}, {"diamond", cost}, {"stuff", stuff}}));
}

void SendMessage::sendDecomposeQueueComplete(const Value& id) { Conn::send(Protocol::C_DECOMPOSE_COMPLETE, {{"id", id}}); }

void SendMessage::sendDismissArmy(int id, int num)
{
    Conn::send(Protocol::C_DISMISS_ARMY, Value::object({{"id", id}, {"num", num}}));
}

void SendMessage::sendDestoryTrap(int id, int num)
{
    Conn::send(Protocol::C_DESTORY_TRAP, Value::object({{"id", id}, {"num", num}}));
}

// Friends and private chat.

void SendMessage::sendGetFriendRequestList() { Conn::send(Protocol::C_FRIEND_REQUESTLIST, Value::object()); }

// Looks like sendProcessApplication, down to the keys, but has a head of its own; the two can't
// stand in for each other.
void SendMessage::progressRequest(const Value& names, int type)
{
    Conn::send(Protocol::C_PROCESS_REQUEST, Value::object({{"usernames", names}, {"type", type}}));
}

void SendMessage::sendSearchPlayer(const Text& role) { Conn::send(Protocol::C_SEARCH_FRIEND, {{"toRole", role}}); }

void SendMessage::sendAddFriend(const Value& names) { Conn::send(Protocol::C_ADD_FRIEND, {{"usernames", names}}); }

void SendMessage::sendFriendList() { Conn::send(Protocol::C_FRIEND_LIST, Value::object()); }

void SendMessage::sendDeleteFriend(const Value& names) { Conn::send(Protocol::C_FRIEND_DELETE, {{"usernames", names}}); }

// Takes one name under `username`, whereas sendDeleteBlack takes a list under `usernames`.
void SendMessage::sendAddBlack(const Text& name) { Conn::send(Protocol::C_ADD_BLACK, {{"username", name}}); }

void SendMessage::sendDeleteBlack(const Value& names) { Conn::send(Protocol::C_DELETE_BLACK, {{"usernames", names}}); }

void SendMessage::sendGetBlackList() { Conn::send(Protocol::C_BLACK_LIST, Value::object()); }

void SendMessage::sendGetPrivateChatList(const Text& name) { Conn::send(Protocol::C_PRIVATECHAT_LIST, {{"username", name}}); }

void SendMessage::sendGetChatPlayerList() { Conn::send(Protocol::C_PRIVATECHAT_PLAYERLIST, Value::object()); }

// Takes a list of names, so several chats can go in one request.
void SendMessage::sendDeleteChatPlayerList(const Value& names)
{
    Conn::send(Protocol::C_DELETE_PRIVATECHAT_PLAYERLIST, {{"usernames", names}});
}

void SendMessage::sendMarkChat(const Value& names) { Conn::send(Protocol::C_MARK_CHATREAD, {{"usernames", names}}); }

void SendMessage::sendTopChat(const Text& name) { Conn::send(Protocol::C_TOP_CHAT, {{"username", name}}); }

void SendMessage::sendTopPlayer(const Text& name) { Conn::send(Protocol::C_TOP_PLAYER, {{"username", name}}); }

// Events, rewards and rankings.

void SendMessage::sendActivityHistory(int id) { Conn::send(Protocol::C_ACTIVITY_HISTORY, {{"id", id}}); }

void SendMessage::sendActivityDetail(int id) { Conn::send(Protocol::C_ACTIVITY_DETAIL, {{"id", id}}); }

void SendMessage::sendGetAttendanceReward(int id) { Conn::send(Protocol::C_GET_ATT_REWARD, {{"id", id}}); }

void SendMessage::sendPersonalRank() { Conn::send(Protocol::C_SEND_RANK_PLAYER, Value::object()); }

void SendMessage::sendAllianceRank() { Conn::send(Protocol::C_SEND_RANK_LEGION, Value::object()); }

void SendMessage::sendGetOperationList(int type) { Conn::send(Protocol::C_OPERATION_TYPE, {{"type", type}}); }

// Needs the type besides the id, the same type that sendGetOperationList asks by.
void SendMessage::sendGetOperationReward(int id, int type)
{
    Conn::send(Protocol::C_OPERATION_RECEIVE, Value::object({{"type", type}, {"id", id}}));
}

void SendMessage::sendReg() { Conn::send(Protocol::C_REG, Value::object()); }

// Names, announcement and payment.

void SendMessage::sendPlayerName(const Text& playerName) { Conn::send(Protocol::C_CHANGE_PLAYER_NAME, {{"role", playerName}}); }

void SendMessage::sendJudianName(const Text& value) { Conn::send(Protocol::C_CHECK_JUDIAN_NAME_VIL, {{"name", value}}); }

void SendMessage::sendGetAnn() { Conn::send(Protocol::C_SEND_GET_ANN, Value::object()); }

// The key is spelled `categor` in the request, and the value is the pid.
void SendMessage::sendTestPay(const Text& pid) { Conn::send(Protocol::C_TEST_PAY, {{"categor", pid}}); }

} // namespace game
