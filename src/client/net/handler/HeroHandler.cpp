/*
 * Brings hero data, skills and stamina from the server into HeroManager and RoleData. Stamina
 * comes with the shared player data and also decides whether its recovery queue is still needed.
 * Skill messages can combine several changes, which are applied in order with a reset last.
 */
#include "client/net/handler/HeroHandler.h"

#include "client/Manager/HeroManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/gameData/RoleData.h"
#include "client/net/handler/Fields.h"
#include "protocol/Heroes.h"
#include "protocol/Login.h"

namespace game {

constexpr int kBountyNotice = 36;

HeroHandler::HeroHandler()
{
    share(Protocol::S_PLAYER_DATA, &HeroHandler::takeStamina);
    listen(Protocol::S_HERO_SKILL_DATA, &HeroHandler::receiveSkills);
    ProcessMessage::register_(Protocol::S_OFFER_REWARD,
                              [](const Value&) { FloatNotice::show(FloatNoticeData::ofRow(kBountyNotice, {})); });
    listen(Protocol::S_ONE_HERO_DATA, &HeroHandler::receiveHero);
    ProcessMessage::register_(Protocol::S_PLAYER_STAMINA_CD,
                              [this](const Value& message) { _sceneManager.heroManager->addHeroStamina(message["data"]); });
}

// The maximum is taken first because the current value is compared with it. Without "health" the
// queue and the bar are left alone.
void HeroHandler::takeStamina(const Value& data)
{
    take(data, "max_health", RoleData::maxHealth);
    if (!data.has("health"))
        return;
    RoleData::health = data["health"].toInt();
    // Full stamina has nothing left to recover: at 100 of 100 the recovery jobs are dropped, at 80
    // of 100 they stay.
    if (RoleData::health >= RoleData::maxHealth)
        _sceneManager.queueManager->deleteAllQueueByType(QueueType::HERO_STAMINA);
    RoleManager::instance->updateHealthBar();
}

void HeroHandler::receiveHero(const Value& message)
{
    const Value& hero = message["data"];
    // A record flagged as deleted isn't stored, and nothing is removed here either.
    if (hero["del"].toFlag())
        return;
    _sceneManager.heroManager->setHero(hero);
}

void HeroHandler::receiveSkills(const Value& message)
{
    const Value& data = message["data"];
    HeroManager& heroes = *_sceneManager.heroManager;
    heroes.heroSkillPoint = data["point"].toInt();
    if (data["skillMap"].isObject())
        heroes.initSkillData(data["skillMap"]);
    if (data["update"].isObject())
        heroes.updateSkillData(data["update"]);
    const Ref<HeroVO> mainHero = heroes.getMainHero();
    // Level 0 counts as no change, and the main hero can be absent. The empty update after the new
    // level changes no skill itself but runs the manager's update step once the level is set.
    if (const int level = data["heroLv"].toInt(); level != 0 && mainHero) {
        mainHero->lv = level;
        heroes.updateSkillData(Value::object());
    }
    if (data["reSet"].toFlag())
        heroes.resetHeroSkill();
}

} // namespace game
