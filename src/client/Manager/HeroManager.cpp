/*
 * Keeps the player's heroes and their skill tree, and derives bonuses, effects and open skills
 * from them. Heroes come in one record at a time through setHero. Skills are built by
 * initSkillData; after that updateSkillData and resetHeroSkill change only the levels. Each of the
 * three ends its changes with refreshOpen, because the level of one skill can open or close
 * others.
 */
#include "client/Manager/HeroManager.h"

#include <algorithm>
#include <cmath>

#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/utils/Utils.h"
#include "client/vo/HeroState.h"
#include "client/vo/record/Records.h"

namespace game {

class HeroSkillScreen;
namespace {

// Such a hero can't be picked for training, and his state is what getHeroStates reports.
bool isLost(const HeroVO& hero) { return hero.state == HeroState::IN_PRISON || hero.state == HeroState::HAS_KILLED; }

} // namespace

void HeroManager::reset()
{
    heros.clear();
    heroSkillPoint = 0;
    // Until initSkillData has run again, updateSkillData finds no skills to change.
    heroSkillListDic.clear();
}

// Searches in list order and gives null when no hero passes.
template <class Test> Ref<HeroVO> HeroManager::first(Test test) const
{
    const auto found = std::find_if(heros.begin(), heros.end(), test);
    return found == heros.end() ? nullptr : *found;
}

void HeroManager::setHero(const Value& record)
{
    // A record without `uid` can't be matched to a hero, so it is dropped without an event.
    if (!record.has("uid"))
        return;
    HeroVO::merge(heros, record);
    dispatchWith(HERO_DATA_UPDATE);
}

// The main hero is simply the first in the list, so the order of `heros` must be kept.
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
    // A hero found converts to true, null to false.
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

double HeroManager::getEquipRandomAddition(std::int32_t type, const std::string& hid) const
{
    // A bonus for the city adds up over all heroes, any other counts only for the hero `hid`. With
    // 5 on one hero and 3 on another, the first kind gives 8, the second 5 when asked for the
    // first hero, and 0 without a `hid`.
    const bool forCity = REquipment_pro::get(type).isCitybuff() == 1;
    double sum = 0;
    for (const Ref<HeroVO>& hero : heros)
        if (forCity || (!hid.empty() && hero->uid == hid))
            sum += hero->getEquipRandom(type);
    return sum;
}

bool HeroManager::hasSkills() const
{
    return std::ranges::any_of(heroSkillListDic, [](const auto& skill) { return skill.second->lv > 0; });
}

// A skill that is unknown or not learned has level 0 and so no effect.
double HeroManager::getskillEffectNumById(std::int32_t id) const { return getskillEffectNumByIdLv(id, skillLevel(id)); }

double HeroManager::getskillEffectNumByIdLv(std::int32_t id, std::int32_t lv)
{
    if (lv <= 0)
        return 0;
    // Each level has its own column: level 3 reads "effect_3". A value that isn't finite becomes
    // 0, so that it can't spoil the sums it goes into.
    const double effect = RSkillReward::get(id).column("effect_" + std::to_string(lv)).toNumber();
    return std::isfinite(effect) ? effect : 0;
}

std::map<std::int32_t, std::int32_t> HeroManager::getConditions(std::int32_t id)
{
    std::map<std::int32_t, std::int32_t> levels;
    const Value condition = RSkillCondition::get(id).condition();
    // Entry 0 is the level the main hero needs, so the pairs of skill and level start at 1: {10,
    // 3, 2, 5, 1} gives skill 3 at level 2 and skill 5 at level 1. If a skill appears twice, the
    // later pair wins.
    for (std::size_t i = 1; i + 1 < condition.size(); i += 2)
        levels[condition[i].toInt()] = condition[i + 1].toInt();
    return levels;
}

std::string HeroManager::getSkillIconPath(std::int32_t icon)
{
    return "assets/images/skillIcon/" + Utils::addZero(icon) + ".png";
}

// Fills in what the table knows. The level and `isOpen` are left to initSkillData.
static Ref<HeroSkillData> skillOf(const Value& row)
{
    const auto skill = make<HeroSkillData>();
    skill->id = row["id"].toInt();
    skill->name = row["name"].toText();
    skill->icon = row["icon"].toInt();
    skill->position = {row["position"][0].toInt(), row["position"][1].toInt()};
    skill->descs = row["descs"].toText();
    skill->lv_limit = row["lv_limit"].toInt();
    for (const Value& part : row["condition"].items())
        skill->condition.push_back(part.toInt());
    return skill;
}

void HeroManager::initSkillData(const Value& levels)
{
    // The skills are made anew, so objects taken from the old list get no more updates.
    heroSkillListDic.clear();
    for (int i = 0, rows = RSkillCondition::recordsLength(); i < rows; ++i) {
        const auto skill = skillOf(RSkillCondition::getAt(i).getData());
        skill->lv = levels[std::to_string(skill->id)].toInt();
        heroSkillListDic[skill->id] = skill;
    }
    // Must wait until the loop is done: isOpen looks up the needed skills in the dictionary, and a
    // skill might come before those it depends on.
    refreshOpen();
}

void HeroManager::updateSkillData(const Value& levels)
{
    for (const auto& [id, skill] : heroSkillListDic)
        if (const std::string key = std::to_string(id); levels.has(key))
            skill->lv = levels[key].toInt();
    // Comes before the event, so that listeners find `isOpen` in line with the new levels.
    refreshOpen();
    dispatchWith(HERO_SKILL_UPDATE);
}

void HeroManager::resetHeroSkill()
{
    for (const auto& [id, skill] : heroSkillListDic)
        skill->lv = 0;
    refreshOpen();
    dispatchWith(HERO_SKILL_UPDATE);
}

std::int32_t HeroManager::skillLevel(std::int32_t id) const
{
    const auto skill = heroSkillListDic.find(id);
    return skill == heroSkillListDic.end() ? 0 : skill->second->lv;
}

bool HeroManager::isOpen(const HeroSkillData& skill) const
{
    const auto& needs = skill.condition;
    const Ref<HeroVO> hero = getMainHero();
    // Without a main hero the level counts as 0, which closes every skill that asks for more.
    if (!needs.empty() && (hero ? hero->lv : 0) < needs[0])
        return false;
    for (std::size_t i = 1; i + 1 < needs.size(); i += 2)
        if (!heroSkillListDic.contains(needs[i]) || skillLevel(needs[i]) < needs[i + 1])
            return false;
    return true;
}

void HeroManager::refreshOpen()
{
    for (const auto& [id, skill] : heroSkillListDic)
        skill->isOpen = isOpen(*skill);
}

void HeroManager::openHeroSkillScreen(const std::string& back)
{
    _sceneManager.navManager->showServingScreen(screen<HeroSkillScreen>(), back, {});
}

void HeroManager::openReviveScreen(const std::string& uid, const std::string& back)
{
    // The hero's uid travels with the request, so that the item screen knows whom to revive.
    _sceneManager.itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::REVEIVE_HERO, back, true, false, uid);
}

void HeroManager::addHeroStamina(const Value& record)
{
    // Nothing is stored on the hero; the refill runs as a timed entry in the queue manager.
    const auto refill = QueueData::of(QueueType::HERO_STAMINA, record["remain_time"], record["total_time"]);
    _sceneManager.queueManager->setMultiQueues(refill, QueueType::HERO_STAMINA);
}

} // namespace game
