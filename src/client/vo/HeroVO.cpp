#include "client/vo/HeroVO.h"

#include <algorithm>

#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

// Random properties that count here.
enum RandomProperty {
    kAttack = 1,
    kDefence = 3,
    kTroopLoad = 8,
    kRange = 31,
    kSpeed,
    kMinDamage,
    kMaxDamage,
    kHp = 39,
    kHeroLoad
};

constexpr double kTwoWeaponsShare = 0.8;

/// Weapons lower each other's damage only in pairs of one-handed ones.
bool isOneHanded(const EquipVO* piece)
{
    const REquipment* row = piece && piece->eid ? piece->rEquip() : nullptr;
    return row && row->both_hand() != 1;
}

/// A column of the level's row; 0 where there is no such level.
template <class Column> double ofLevel(std::int32_t level, Column column)
{
    const RHerolevel* row = RHerolevel::get(level);
    return row ? static_cast<double>((row->*column)()) : 0;
}

std::int32_t unlockLevelOf(std::int32_t type)
{
    const RHeroType* row = RHeroType::get(num::sum(type, 1));
    return row ? row->unlock() : 0;
}

} // namespace

Ref<HeroVO> HeroVO::fromServer(const Value& hero)
{
    const auto made = make<HeroVO>();
    for (std::int32_t i = 0; i < MAX_EQUIPMENT_NUM; ++i) {
        const auto slot = make<EquipVO>();
        slot->pos = i + 1;
        slot->posType = EquipVO::posTypes[i];
        made->equips.push_back(slot);
    }
    made->update(hero);
    made->isUnlocked = true;
    made->unlockLevel = unlockLevelOf(made->type);
    return made;
}

Ref<HeroVO> HeroVO::placeholder(std::int32_t row)
{
    const RHeroType& type = RHeroType::get(row);
    const auto hero = make<HeroVO>();
    hero->pic = type.icon();
    hero->unlockLevel = type.unlock();
    return hero;
}

void HeroVO::merge(std::vector<Ref<HeroVO>>& heros, const Value& hero)
{
    const std::string uid = hero["uid"].toText();
    if (uid.empty())
        return;
    const auto known = std::find_if(heros.begin(), heros.end(), [&](const Ref<HeroVO>& each) { return each->uid == uid; });
    if (known != heros.end()) {
        (*known)->update(hero);
        return;
    }
    const auto added = fromServer(hero);
    heros.insert(heros.begin() + std::clamp<std::ptrdiff_t>(added->type, 0, std::ssize(heros)), added);
}

void HeroVO::update(const Value& hero)
{
    Utils::reflectionClass(hero, *this);
    if (hero["equips"].isList())
        takeEquips(hero["equips"]);
}

void HeroVO::takeEquips(const Value& pieces)
{
    for (const Ref<EquipVO>& slot : equips) {
        const Value* worn = nullptr;
        for (const Value& piece : pieces.items())
            if (!worn && piece["pos"].toInt() == slot->pos)
                worn = &piece;
        if (!worn) {
            slot->clearData();
            continue;
        }
        Utils::reflectionClass(*worn, *slot);
        slot->initData();
    }
}

EquipVO* HeroVO::getEquipByPos(std::int32_t pos) const
{
    for (const Ref<EquipVO>& slot : equips)
        if (slot->pos == pos)
            return slot;
    return nullptr;
}

bool HeroVO::hasAnyEquip() const
{
    for (const Ref<EquipVO>& slot : equips)
        if (slot->eid)
            return true;
    return false;
}

bool HeroVO::testEquipByType(std::int32_t posType) const
{
    for (const Ref<EquipVO>& slot : equips)
        if (slot->eid && slot->posType == posType)
            return true;
    return false;
}

bool HeroVO::isTowSingleHand() const { return isOneHanded(getEquipByPos(1)) && isOneHanded(getEquipByPos(2)); }

template <class Column> double HeroVO::sumOfPieces(Column column, std::int32_t random, bool withQuality) const
{
    double sum = 0;
    for (const Ref<EquipVO>& slot : equips) {
        const REquipment* row = slot->eid ? slot->rEquip() : nullptr;
        if (!row)
            continue;
        const double value = static_cast<double>((row->*column)());
        const double quality = withQuality ? row->qualityAddition()[num::sum(slot->qlv, -1)].toNumber() : 1;
        sum += value * quality + (random ? slot->getRandomProp(random) : 0);
    }
    return sum;
}

double HeroVO::getEquipRandom(std::int32_t type) const
{
    double sum = 0;
    for (const Ref<EquipVO>& slot : equips)
        if (slot->eid)
            sum += slot->getRandomProp(type);
    return sum;
}

double HeroVO::getAttack() const { return ofLevel(lv, &RHerolevel::atk) + sumOfPieces(&REquipment::atkPower, kAttack); }

double HeroVO::getDefence() const { return ofLevel(lv, &RHerolevel::def) + sumOfPieces(&REquipment::defensivePower, kDefence); }

double HeroVO::getHeroLoad() const { return ofLevel(lv, &RHerolevel::load) + sumOfPieces(&REquipment::load, kHeroLoad); }

double HeroVO::getTroopLoad() const { return sumOfPieces(&REquipment::baseCarry, kTroopLoad); }

double HeroVO::getShotRange() const { return ofLevel(lv, &RHerolevel::range) + sumOfPieces(&REquipment::range, kRange, false); }

double HeroVO::getMinDmg() const
{
    const double share = isTowSingleHand() ? kTwoWeaponsShare : 1;
    return ofLevel(lv, &RHerolevel::dmg_min) + getEquipRandom(kMinDamage) + share * sumOfPieces(&REquipment::dmg_min);
}

double HeroVO::getMaxDmg() const
{
    const double share = isTowSingleHand() ? kTwoWeaponsShare : 1;
    return ofLevel(lv, &RHerolevel::dmg_max) + getEquipRandom(kMaxDamage) + share * sumOfPieces(&REquipment::dmg_max);
}

double HeroVO::getHp() const { return (ofLevel(lv, &RHerolevel::hp) + sumOfPieces(&REquipment::hp)) * (1 + getEquipRandom(kHp)); }

double HeroVO::getSpeed() const { return ofLevel(lv, &RHerolevel::speed) + getEquipRandom(kSpeed); }

bool HeroVO::setField(std::string_view name, const Value& value)
{
    static constexpr Field<HeroVO> fields[] = {
        field<&HeroVO::uid>("uid"),
        field<&HeroVO::type>("type"),
        field<&HeroVO::username>("username"),
        field<&HeroVO::lv>("lv"),
        field<&HeroVO::exp>("exp"),
        field<&HeroVO::stamina>("stamina"),
        field<&HeroVO::name>("name"),
        field<&HeroVO::pic>("pic"),
        field<&HeroVO::sex>("sex"),
        field<&HeroVO::state>("state"),
        field<&HeroVO::isTraining>("isTraining"),
        field<&HeroVO::mid>("mid"),
        field<&HeroVO::killer>("killer"),
        field<&HeroVO::money>("money"),
        field<&HeroVO::isUnlocked>("isUnlocked"),
        field<&HeroVO::unlockLevel>("unlockLevel"),
        field<&HeroVO::isSelect>("isSelect"),
    };
    return setFieldOf(*this, fields, name, value);
}

} // namespace game
