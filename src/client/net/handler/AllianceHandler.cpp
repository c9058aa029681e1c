/*
 * Keeps the player's alliance in step with the server. The constructor binds each message to one
 * method: membership fields from the player data go into RoleData, lists go to the alliance
 * manager, and help and gifts become float notices. Methods that change the member, help or
 * alliance state finish with count(), which reads the managers and updates the HUD badges, so the
 * managers have to be updated before it.
 */
#include "client/net/handler/AllianceHandler.h"

#include <utility>

#include "client/Manager/AllianceManager.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/WarManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/gameData/RoleData.h"
#include "client/net/handler/Fields.h"
#include "client/queue/QueueType.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"
#include "protocol/Login.h"

namespace game {

namespace {

/// Rows of `floatNotice`.
constexpr int kHelped = 10, kAsked = 11, kResearchHelped = 12, kBuildingHelped = 13, kRemovalHelped = 17, kHealingHelped = 18;
constexpr int kGift = 29;

// The help notices share one picture. The values follow the order of the braces at the call, so
// that order has to fit the row of the notice.
void showHelp(int notice, std::initializer_list<Value> values = {})
{
    FloatNotice::show(FloatNoticeData::ofRow(notice, LoadTexture::getTexture("alliance/helph"), values));
}

} // namespace

AllianceHandler::AllianceHandler()
{
    // Methods bound with share read their fields straight from the argument, while those bound
    // with listen look under "data" first.
    share(Protocol::S_PLAYER_DATA, &AllianceHandler::takeMembership);
    listen(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, &AllianceHandler::allianceHandler);
    listen(Protocol::S_ALLIANCE_MEMBER_LIST, &AllianceHandler::memberListHandler);
    listen(Protocol::S_ALLIACE_DISBAND, &AllianceHandler::disbandHandler);
    listen(Protocol::S_ALLIANCE_HELP_LIST, &AllianceHandler::helpListHandler);
    listen(Protocol::S_ALLIANCE_HELP_ALL, &AllianceHandler::allHelpHandler);
    listen(Protocol::S_ALLIANCE_ONE_HELP, &AllianceHandler::helpNoticeHandler);
    listen(Protocol::S_ALLIANCE_HELP_REQ, &AllianceHandler::reqHelpNoticeHandler);
    listen(Protocol::S_ALLIANCE_BE_HELP, &AllianceHandler::beHelpNoticeHandler);
    listen(Protocol::S_APPLICATION_LIST, &AllianceHandler::applicationListHandler);
    listen(Protocol::S_ALLIANCE_GIFT_NOTICE, &AllianceHandler::noticeHandler);
    listen(Protocol::S_CHANGEJOIN, &AllianceHandler::changeHandler);
}

void AllianceHandler::takeMembership(const Value& data)
{
    // Has to come before the new id is stored, as it compares with the old one. With alliance "7"
    // stored, a message with "7" or without the field keeps the chat, and "9" drops it.
    if (data.has("legion") && data["legion"].toText() != RoleData::allianceId)
        _sceneManager.chatManager->forgetAllianceTalk();
    take(data, "legion", RoleData::allianceId);
    take(data, "leftlegion", RoleData::leftlegion);
    take(data, "legionTap", RoleData::allianceName);
    take(data, "slegionTap", RoleData::allianceName_ab);
    // Sent after both names are stored, so that a listener reads the new ones. Only the short name
    // is tested: a message with legionTap alone raises no event.
    if (data.has("slegionTap"))
        _sceneManager.allianceManager->dispatchWith(AllianceManager::NAME_CHANGE);
    take(data, "legionright", RoleData::allianceRight);
    take(data, "legionIcon", RoleData::allianceIcon);
    take(data, "selfLoyalty", RoleData::selfLoyalty);
    take(data, "selfContribution", RoleData::selfContribution);
    take(data, "legionContribution", RoleData::legionContribution);
    // Runs for each player data message, even one without "legion", and passes on the id stored at
    // that point.
    _sceneManager.allianceManager->belongTo(RoleData::allianceId);
}

void AllianceHandler::count(Value badge)
{
    // Adds to whatever the caller put in: disbandHandler passes apply 0, so the HUD gets apply and
    // legionHelp together. The rally count follows in a call of its own.
    badge.set("legionHelp", _sceneManager.allianceManager->getHelpNum());
    RoleManager::instance->setMessageBall(badge);
    RoleManager::instance->setMessageBall(Value::object({{"rally_RD", _sceneManager.warManager->count()}}));
}

void AllianceHandler::allianceHandler(const Value& message)
{
    AllianceManager& alliance = *_sceneManager.allianceManager;
    alliance.openHasAllianceWindow();
    // Filled before JOINED goes out, so that listeners find the new alliance's data.
    alliance.allianceInfo = message["data"]["legion"];
    alliance.dispatchWith(AllianceManager::JOINED);
}

void AllianceHandler::memberListHandler(const Value& message)
{
    _sceneManager.allianceManager->update(message["data"]);
    count();
}

void AllianceHandler::disbandHandler(const Value&)
{
    _sceneManager.allianceManager->closeAllianceWindow();
    count(Value::object({{"apply", 0}}));
}

void AllianceHandler::helpListHandler(const Value& message)
{
    _sceneManager.allianceManager->updateHelp(message["data"]);
    count();
}

void AllianceHandler::allHelpHandler(const Value&)
{
    _sceneManager.allianceManager->helpedAll();
    count();
    showHelp(kHelped);
}

void AllianceHandler::helpNoticeHandler(const Value&) { showHelp(kHelped); }
void AllianceHandler::reqHelpNoticeHandler(const Value&) { showHelp(kAsked); }

// Tells the player who helped with what. The "id" field is a row of the building or the research
// table depending on the type, and healing doesn't use it; a type without a case here shows
// nothing.
void AllianceHandler::beHelpNoticeHandler(const Value& message)
{
    const Value& help = message["data"];
    const int id = help["id"].toInt();
    switch (help["type"].toInt()) {
    case QueueType::BUILD:
        // The "t" field tells the two building jobs apart: 2 shows row 13 and 3 shows row 17, both
        // with helper, building name and level. Other values show no notice.
        if (const int kind = help["t"].toInt(); kind == 2 || kind == 3)
            showHelp(kind == 2 ? kBuildingHelped : kRemovalHelped, {help["role"], RBuildings::get(id).name(), help["lv"]});
        break;
    case QueueType::TECH: return showHelp(kResearchHelped, {help["role"], RTechUpdate::get(id).name()});
    case QueueType::TREAT: return showHelp(kHealingHelped, {help["role"]});
    }
}

void AllianceHandler::applicationListHandler(const Value& message)
{
    _sceneManager.allianceManager->updateApplications(message["data"]);
}

void AllianceHandler::noticeHandler(const Value& message)
{
    // Two lookups: the gift id finds the table row, and the row's icon number finds the picture.
    const int icon = RAllianceGift::get(message["data"]["gid"].toInt()).icon();
    FloatNotice::show(FloatNoticeData::ofRow(kGift, AllianceManager::getGiftIcon(icon)));
}

void AllianceHandler::changeHandler(const Value&)
{
    // Bound by reference, so clear() empties the manager's own list and not a copy. Where no list
    // has been stored yet there is nothing to empty, but the success message still appears.
    if (Value& applications = _sceneManager.allianceManager->applicationList; applications.isList())
        applications.clear();
    Alerts::tell($("联盟加入模式更改成功"));
}

} // namespace game
