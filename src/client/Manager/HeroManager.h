#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/game/hero/skill/HeroSkillData.h"
#include "client/vo/HeroVO.h"

namespace game {

/// The player's heroes and the main hero's skills.
class HeroManager : public BaseManager {
public:
    static constexpr const char* HERO_DATA_UPDATE = "heroDataUpdate";
    static constexpr const char* HERO_SKILL_UPDATE = "heroSkillUpdate";

    std::vector<Ref<HeroVO>> heros; ///< the main hero first
    int heroSkillPoint = 0;
    std::map<std::int32_t, Ref<HeroSkillData>> heroSkillListDic; ///< by skill

    void reset() override;

    /// Takes one hero as the server describes it.
    void setHero(const Value& record);

    // Null when there is none.
    Ref<HeroVO> getMainHero() const;
    Ref<HeroVO> getHeroByUid(const std::string& uid) const;
    Ref<HeroVO> getHeroByMid(const std::string& mid) const; ///< who leads a march
    Ref<HeroVO> getIdleHero() const;                        ///< the first who is neither training, captured nor killed
    bool ifEquipOnHero() const;
    /// Which of captured and killed there are among the heroes' states, each once.
    std::vector<std::int32_t> getHeroStates() const;

    /// What a random property of worn equipment adds: for the whole city, or for one hero.
    double getEquipRandomAddition(std::int32_t type, const std::string& hid) const;
    /// What a skill of the main hero adds at its level.
    double getskillEffectNumById(std::int32_t id) const;
    static double getskillEffectNumByIdLv(std::int32_t id, std::int32_t lv);
    /// Whether the main hero has learnt any.
    bool hasSkills() const;
    /// Levels that other skills must have reached, by skill.
    static std::map<std::int32_t, std::int32_t> getConditions(std::int32_t id);
    static std::string getSkillIconPath(std::int32_t icon);

    /// Begins the skill tree with these levels, by skill.
    void initSkillData(const Value& levels);
    void updateSkillData(const Value& levels);
    void resetHeroSkill();

    /// The main hero's skill tree. Leads back to the screen `back`.
    void openHeroSkillScreen(const std::string& back);
    /// Offers the items that bring a killed hero back. Leads back to the screen `back`.
    void openReviveScreen(const std::string& uid, const std::string& back);
    /// Starts the wait for full stamina; the record says how long.
    void addHeroStamina(const Value& record);

private:
    template <class Test> Ref<HeroVO> first(Test test) const;
    std::int32_t skillLevel(std::int32_t id) const;
    bool isOpen(const HeroSkillData& skill) const;
    void refreshOpen();
};

} // namespace game
