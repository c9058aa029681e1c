#include "client/Manager/HeroManager.h"

#include <algorithm>

#include "client/Manager/ItemManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/MainUI.h"
#include "client/vo/HeroState.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

bool isLost(const HeroVO& hero) { return hero.state == HeroState::IN_PRISON || hero.state == HeroState::HAS_KILLED; }

} // namespace

void HeroManager::reset()
{
    heros.clear();
    heroSkillPoint = 0;
    heroSkillLevels.clear();
}

template <class Test> Ref<HeroVO> HeroManager::first(Test test) const
{
    const auto found = std::find_if(heros.begin(), heros.end(), test);
    return found == heros.end() ? nullptr : *found;
}

void HeroManager::setHero(const Value& record)
{
    if (!record.has("uid"))
        return;
    HeroVO::merge(heros, record);
    dispatchWith(HERO_DATA_UPDATE);
}

Ref<HeroVO> HeroManager::getMainHero() const { return heros.empty() ? nullptr : heros.front(); }

Ref<HeroVO> HeroManager::getHeroByUid(const std::string& uid) const
{
    return first([&](const Ref<HeroVO>& hero) { return hero->uid == uid; });
}

Ref<HeroVO> HeroManager::getHeroByMid(const std::string& mid) const
{
    return first([&](const Ref<HeroVO>& hero) { return hero->mid == mid; });
}

Ref<HeroVO> HeroManager::getIdleHero() const
{
    return first([](const Ref<HeroVO>& hero) { return hero->isTraining != 1 && !isLost(*hero); });
}

bool HeroManager::ifEquipOnHero() const
{
    return first([](const Ref<HeroVO>& hero) { return hero->hasAnyEquip(); });
}

std::vector<std::int32_t> HeroManager::getHeroStates() const
{
    std::vector<std::int32_t> states;
    for (const Ref<HeroVO>& hero : heros)
        if (isLost(*hero) && std::find(states.begin(), states.end(), hero->state) == states.end())
            states.push_back(hero->state);
    return states;
}

void HeroManager::showOrHideCageImg() const
{
    if (const MainUI* hud = Game::hud())
        hud->heroBtn->showOrHideCageImg();
}

double HeroManager::getEquipRandomAddition(std::int32_t type, const std::string& hid) const
{
    const bool forCity = REquipment_pro::get(type).isCitybuff() == 1;
    double sum = 0;
    for (const Ref<HeroVO>& hero : heros)
        if (forCity || (!hid.empty() && hero->uid == hid))
            sum += hero->getEquipRandom(type);
    return sum;
}

double HeroManager::getskillEffectNumById(std::int32_t id) const
{
    const auto level = heroSkillLevels.find(id);
    if (level == heroSkillLevels.end() || level->second <= 0)
        return 0;
    return RSkillReward::get(id).column("effect_" + std::to_string(level->second)).toNumber();
}

void HeroManager::openReviveScreen(const std::string& uid, const std::string& back)
{
    _sceneManager.itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::REVEIVE_HERO, back, true, false, uid);
}

void HeroManager::addHeroStamina(const Value& record)
{
    const auto refill = QueueData::of(QueueType::HERO_STAMINA, record["remain_time"], record["total_time"]);
    _sceneManager.queueManager->setMultiQueues(refill, QueueType::HERO_STAMINA);
}

} // namespace game
