#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "client/Using.h"
#include "client/core/ITimeCounter.h"
#include "client/vo/EquipVO.h"
#include "client/vo/Fields.h"
#include "rules/Heroes.h"
#include "runtime/core/Object.h"

namespace game {

/// One hero: the player's own, another player's, or the placeholder of a slot that is still locked.
class HeroVO : public Object, public HasFields, public ITimeCounter {
public:
    static constexpr std::int32_t MAX_EQUIPMENT_NUM = 6;
    static constexpr std::int32_t HERO_TYPE_0 = 0; ///< the main hero, who has skills

    /// A hero as the server describes it, with six slots.
    static Ref<HeroVO> fromServer(const Value& hero);
    /// The place of a hero who hasn't come yet; `row` is that of `heroType`.
    static Ref<HeroVO> placeholder(std::int32_t row);
    /// Takes a hero that the server describes into a list that is kept by hero type.
    static void merge(std::vector<Ref<HeroVO>>& heros, const Value& hero);
    /// Takes what the server's object holds and keeps the rest.
    void update(const Value& hero);

    std::string uid;
    std::int32_t type = 0;
    std::string username; ///< the owner
    std::int32_t lv = 0;
    std::int32_t exp = 0;
    std::int32_t stamina = 0;
    std::string name;
    std::int32_t pic = 0;
    std::int32_t sex = 0;
    std::int32_t state = 0; ///< a `HeroState`
    std::int32_t isTraining = 0;
    std::string mid; ///< the march that the hero leads
    std::string killer;
    double money = 0; ///< bounty
    bool isUnlocked = false;
    std::int32_t unlockLevel = 0; ///< of the meeting hall
    bool isSelect = false;
    std::vector<Ref<EquipVO>> equips; ///< by slot; none in a placeholder

    EquipVO* getEquipByPos(std::int32_t pos) const;
    bool hasAnyEquip() const;
    bool testEquipByType(std::int32_t posType) const;

    // Worked out anew at every call, from the level and the worn pieces.
    rules::HeroFigures getFigures() const;
    double getAttack() const;
    double getDefence() const;
    double getHeroLoad() const;
    double getTroopLoad() const; ///< a fraction
    double getShotRange() const;
    double getMinDmg() const;
    double getMaxDmg() const;
    double getHp() const;
    double getSpeed() const;
    /// As lists show them, rounded up: average damage, its range, attack, defence and health.
    std::array<std::string, 5> getFightTexts() const;
    /// Sum of the worn pieces' random properties of a type.
    double getEquipRandom(std::int32_t type) const;

    void updateTime() override {}
    void updateStaminaCD(const Value&) {}
    bool setField(std::string_view name, const Value& value) override;

private:
    void takeEquips(const Value& pieces);
};

} // namespace game
