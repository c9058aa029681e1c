#include "client/Manager/HeroManager.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/vo/record/Records.h"

namespace game {

void HeroManager::reset()
{
    heros.clear();
    heroSkillPoint = 0;
    heroSkillLevels.clear();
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

void HeroManager::addHeroStamina(const Value& record)
{
    const auto refill = QueueData::of(QueueType::HERO_STAMINA, record["remain_time"], record["total_time"]);
    _sceneManager.queueManager->setMultiQueues(refill, QueueType::HERO_STAMINA);
}

} // namespace game
