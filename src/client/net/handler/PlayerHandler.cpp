#include "client/net/handler/PlayerHandler.h"

#include <algorithm>

#include "client/Manager/AllianceManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/OnlineRewardManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/game/Game.h"
#include "client/game/chat/SimpleChat.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/MainUIButtonID.h"
#include "client/game/mainUI/PropertyBtn.h"
#include "client/game/map/view/ReturnArrow.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/queue/QueueData.h"
#include "client/queue/QueueType.h"
#include "client/textures/LoadTexture.h"
#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr int kVipNotice = 23;
constexpr int kCollected = 2;

// Every key is optional: a missing one leaves its field as it was.
void take(const Value& data, const char* key, std::int32_t& field)
{
    if (data.has(key))
        field = data[key].toInt();
}
void take(const Value& data, const char* key, std::uint32_t& field)
{
    if (data.has(key))
        field = data[key].toUint();
}
void take(const Value& data, const char* key, std::string& field)
{
    if (data.has(key))
        field = data[key].toText();
}
void take(const Value& data, const char* key, bool& field)
{
    if (data.has(key))
        field = data[key].toFlag();
}

} // namespace

PlayerHandler::PlayerHandler()
{
    listen(Protocol::S_PLAYER_DATA, &PlayerHandler::receivePlayerData);
    listen(Protocol::S_MESSANGE_BALL, &PlayerHandler::messageBallHandler);
    listen(Protocol::S_ONLINE_REWARD, &PlayerHandler::onlineRewardHandler);
    listen(Protocol::S_ATTENDANCE_INFO, &PlayerHandler::attendanceInfoHandler);
}

void PlayerHandler::receivePlayerData(const Value& message)
{
    const Value& data = message["data"];
    takeIdentity(data);
    takeProgress(data);
    takeAlliance(data);
    takeBase(data);
    if (data.has("diamond") && data.has("bonus"))
        RoleManager::instance->setOil(num::toInt(data["diamond"].toNumber() + data["bonus"].toNumber()));
    takeVip(data);
    take(data, "gm_gg", RoleManager::instance->showAnn);
    takeHealth(data);
    if (!data["mianquest"].isNull())
        takeQuests(data["mianquest"]);
    if (data.has("defendtime"))
        takeShield(data);
    take(data, "selfLoyalty", RoleData::selfLoyalty);
    take(data, "selfContribution", RoleData::selfContribution);
    take(data, "legionContribution", RoleData::legionContribution);
}

void PlayerHandler::takeIdentity(const Value& data)
{
    const std::string before = RoleData::userName;
    take(data, "username", RoleData::userName);
    if (before != RoleData::userName)
        _sceneManager.equipManager->stuff = {};
    take(data, "rechargeRank", RoleData::rechargeRank);
    take(data, "holidayRank", RoleData::holidayRank);
    take(data, "rcgRank1", RoleData::rcgRank1);
    take(data, "rcgRank2", RoleData::rcgRank2);
    take(data, "rcgRank3", RoleData::rcgRank3);
    take(data, "rcgRank4", RoleData::rcgRank4);
    take(data, "role", RoleData::roleName);
    take(data, "hasGrole", RoleData::isRenamed);
    if (!data["chatroom"].empty())
        Conn::send(Protocol::C_CHATROOM_DATA, Value::object());
    if (data.has("icon")) {
        RoleData::icon = data["icon"].toInt();
        if (Game::hud() && !_sceneManager.heroManager->heros.empty())
            Game::hud()->heroBtn->refresh();
    }
}

void PlayerHandler::takeProgress(const Value& data)
{
    take(data, "exp", RoleData::exp);
    take(data, "lv", RoleData::level);
    take(data, "gm", RoleData::isGM);
    take(data, "guide", RoleData::guideId);
    if (data.has("first")) {
        // A text that can't be read says nothing about the guides that are done.
        if (const auto first = json::read(data["first"].toText()); first && first->isObject())
            RoleData::firstGuide = *first;
    }
    if (data.has("power")) {
        RoleData::power = data["power"].toNumber();
        if (Game::hud())
            Game::hud()->propertyBtn->setNum(RoleData::power);
    }
}

void PlayerHandler::takeAlliance(const Value& data)
{
    take(data, "legion", RoleData::allianceId);
    take(data, "leftlegion", RoleData::leftlegion);
    take(data, "legionTap", RoleData::allianceName);
    if (data.has("slegionTap")) {
        RoleData::allianceName_ab = data["slegionTap"].toText();
        if (Game::hud()) {
            Game::hud()->chat->refreshList();
            Game::hud()->chat->changeCurrentChannel();
        }
    }
    take(data, "legionright", RoleData::allianceRight);
    take(data, "legionIcon", RoleData::allianceIcon);
    _sceneManager.allianceManager->belongTo(RoleData::userName, RoleData::allianceId);
}

void PlayerHandler::takeBase(const Value& data)
{
    take(data, "gradeState", RoleData::gradeState);
    take(data, "c", RoleData::c);
    if (data.has("x") || data.has("y")) {
        RoleData::x = data["x"].toUint();
        RoleData::y = data["y"].toUint();
        ReturnArrow::getInstance().refreshReturnArrow();
    }
    take(data, "landmapname", RoleData::landmapname);
}

void PlayerHandler::takeVip(const Value& data)
{
    if (data.has("vipLv")) {
        const std::int32_t held = RoleData::vipLevel;
        RoleData::vipLevel = data["vipLv"].toInt();
        if (RoleData::vipLevel > held && Game::hud())
            FloatNotice::show(FloatNoticeData::ofRow(kVipNotice, LoadTexture::getTexture("notice_vip"), {RoleData::vipLevel}));
    }
    if (data.has("vipcd")) {
        RoleData::vipCd = data["vipcd"].toUint();
        _sceneManager.vipManager->setVipRemainTime(RoleData::vipCd);
    }
    take(data, "vippoint", RoleData::vipPoint);
    take(data, "loginday", RoleData::loginDay);
    take(data, "loginpoint", RoleData::loginPoint);
}

void PlayerHandler::takeHealth(const Value& data)
{
    take(data, "max_health", RoleData::maxHealth);
    if (!data.has("health"))
        return;
    RoleData::health = data["health"].toInt();
    if (RoleData::health >= RoleData::maxHealth)
        _sceneManager.queueManager->deleteAllQueueByType(QueueType::HERO_STAMINA);
    RoleManager::instance->updateHealthBar();
}

void PlayerHandler::takeQuests(const Value& quests)
{
    QuestManager& manager = *_sceneManager.questManager;
    for (std::size_t i = 0; quests.isObject() && i < quests.size(); ++i)
        manager.updateQuestByID(Value(quests.keyAt(i)).toInt(), quests.valueAt(i).toInt());
    manager.updateRecommendQuest();
}

void PlayerHandler::takeShield(const Value& data)
{
    RoleData::defTime = std::max(0.0, data["defendtime"].toNumber() * 1000 - TimeSync::now()); // 0 for what is no number
    const auto shield = make<QueueData>();
    shield->setType(QueueType::DEFENCE);
    shield->setETime(RoleData::defTime);
    shield->totalTime = RoleData::defTime;
    _sceneManager.queueManager->setQueues({shield}, QueueType::DEFENCE);
}

void PlayerHandler::messageBallHandler(const Value& message) { RoleManager::instance->setMessageBall(message["data"]); }

void PlayerHandler::onlineRewardHandler(const Value& message) { _sceneManager.onlineRewardManager->refresh(message["data"]); }

void PlayerHandler::attendanceInfoHandler(const Value& message)
{
    const Value& data = message["data"];
    RoleManager& role = *RoleManager::instance;
    if (!data["item"].isNull())
        role.attndanceInfo = data;
    // An update can come before the record that it belongs to; there is nothing to update then.
    Value& held = role.attndanceInfo;
    if (held.isObject() && data["id"].toInt() != 0 && data["state"].toInt() == kCollected) {
        if (!held["alGet"].isList())
            held.set("alGet", Value::list());
        Value(held["alGet"]).push(data["id"]);
    }
    if (held.isObject() && data["curPoint"].toInt() != 0) {
        held.set("curPoint", data["curPoint"]);
        held.set("isSign", data["isSign"]);
        role.updateAttendanceBtn();
    }
    if (data["over"].toFlag()) {
        role.attndanceOver = true;
        if (Game::hud() && std::exchange(Game::hud()->attendanceBtn, nullptr))
            Game::hud()->buttonSprite->removeButton(MainUIButtonID::qianDao);
    }
}

} // namespace game
