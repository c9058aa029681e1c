/*
 * Keeps heroes in step with the server's descriptions and works out their fighting figures. A
 * description goes through `update`, which sets the plain fields by name and then hands the list
 * of pieces to the slots that `fromServer` made. The figures are not stored: they are computed
 * from the rows of the level and of the worn pieces, plus the pieces' random properties. A
 * placeholder has no slots, so the loops over `equips` find nothing in it.
 */
#include "client/vo/HeroVO.h"

#include <algorithm>
#include <cmath>

#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

// Random properties that count here.
enum RandomProperty { kRange = 31, kSpeed };

/// A column of the level's row; 0 where there is no such level.
template <class Column> double ofLevel(std::int32_t level, Column column)
{
    // The conversion to a pointer gives null for an empty row, which is how a missing level
    // becomes 0.
    const RHerolevel* row = RHerolevel::get(level);
    return row ? static_cast<double>((row->*column)()) : 0;
}

std::int32_t unlockLevelOf(std::int32_t type)
{
    // Types count from 0 and the rows from 1: type 0 reads row 1.
    const RHeroType* row = RHeroType::get(num::sum(type, 1));
    return row ? row->unlock() : 0;
}

} // namespace

// The slots have to exist before `update`, because `takeEquips` fills slots but never adds one.
Ref<HeroVO> HeroVO::fromServer(const Value& hero)
{
    const auto made = make<HeroVO>();
    for (std::int32_t i = 0; i < MAX_EQUIPMENT_NUM; ++i) {
        const auto slot = make<EquipVO>();
        slot->pos = i + 1;
        // Positions count from 1, the array from 0: i = 2 makes slot 3, whose position type is 4,
        // head.
        slot->posType = EquipVO::posTypes[i];
        made->equips.push_back(slot);
    }
    made->update(hero);
    // Set after `update`, so these two win over values of the same name from the server. The
    // unlock level also needs the type that `update` has just filled in.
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

// A hero whose uid is already in the list is updated in place, so references to him stay good. One
// without a uid is ignored, since he couldn't be found again.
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
    // The type is the wanted index, held within the list because inserting past its end is
    // undefined. Type 3 in a list of one hero goes to index 1, the end.
    heros.insert(heros.begin() + std::clamp<std::ptrdiff_t>(added->type, 0, std::ssize(heros)), added);
}

void HeroVO::update(const Value& hero)
{
    // `equips` is not among the names in `setField`, so the pieces are taken separately. A
    // description without such a list leaves the slots as they are.
    Utils::reflectionClass(hero, *this);
    if (hero["equips"].isList())
        takeEquips(hero["equips"]);
}

// The list is taken as complete: a slot that no piece names is emptied. If two pieces name the
// same slot, the first one counts.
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
        // Needs the `eid` that the line before has brought in.
        slot->initData();
    }
}

// The slot still belongs to the hero. The result is null for a position outside 1 to 6 and for
// every position of a placeholder.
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
    // An empty slot keeps its position type, so the type alone doesn't show that something is
    // worn.
    for (const Ref<EquipVO>& slot : equips)
        if (slot->eid && slot->posType == posType)
            return true;
    return false;
}

rules::HeroFigures HeroVO::getFigures() const
{
    // Stays at its default values where the table has no row for the level.
    rules::HeroFigures level;
    if (const RHerolevel* row = RHerolevel::get(lv))
        level = {.attack = double(row->atk()),
                 .defence = double(row->def()),
                 .health = double(row->hp()),
                 .minDamage = double(row->dmg_min()),
                 .maxDamage = double(row->dmg_max()),
                 .load = double(row->load())};
    std::vector<rules::Piece> worn;
    for (const Ref<EquipVO>& slot : equips) {
        // This points at the table's one cursor, which the next slot's look-up moves. Whatever is
        // needed from the row is therefore read within this turn.
        const REquipment* row = slot->eid ? slot->rEquip() : nullptr;
        if (!row)
            continue;
        // Quality counts from 1 and the list from 0: quality 3 reads element 2. The factor applies
        // to each figure in `gives`, but not to the random properties.
        const double quality = row->qualityAddition()[num::sum(slot->qlv, -1)].toNumber();
        worn.push_back({.gives = {.attack = row->atkPower() * quality,
                                  .defence = row->defensivePower() * quality,
                                  .health = row->hp() * quality,
                                  .minDamage = row->dmg_min() * quality,
                                  .maxDamage = row->dmg_max() * quality,
                                  .load = row->load() * quality,
                                  .troopLoad = row->baseCarry() * quality},
                        .place = slot->pos,
                        .isTwoHanded = row->both_hand() == 1});
    }
    return rules::heroFigures(level, worn, [this](int property) { return getEquipRandom(property); });
}

double HeroVO::getEquipRandom(std::int32_t type) const
{
    double sum = 0;
    for (const Ref<EquipVO>& slot : equips)
        if (slot->eid)
            sum += slot->getRandomProp(type);
    return sum;
}

// Each of these getters works out all the figures again. Whoever needs several should call
// `getFigures` once.
double HeroVO::getAttack() const { return getFigures().attack; }
double HeroVO::getDefence() const { return getFigures().defence; }
double HeroVO::getHeroLoad() const { return getFigures().load; }
double HeroVO::getTroopLoad() const { return getFigures().troopLoad; }
double HeroVO::getMinDmg() const { return getFigures().minDamage; }
double HeroVO::getMaxDmg() const { return getFigures().maxDamage; }
double HeroVO::getHp() const { return getFigures().health; }

std::array<std::string, 5> HeroVO::getFightTexts() const
{
    const auto whole = [](double value) { return Utils::numFormat(std::ceil(value)); };
    // Both ends are rounded up before the average is taken, so the texts agree with each other:
    // 10.2 and 15.1 show as 11 - 16, and their average 13.5 as 14.
    const double least = std::ceil(getMinDmg()), most = std::ceil(getMaxDmg());
    return {whole((least + most) * 0.5), whole(least) + " - " + whole(most), whole(getAttack()), whole(getDefence()),
            whole(getHp())};
}

double HeroVO::getShotRange() const
{
    // The level's range and the random property come first, then each worn piece adds its own.
    double range = ofLevel(lv, &RHerolevel::range) + getEquipRandom(kRange);
    for (const Ref<EquipVO>& slot : equips)
        if (const REquipment* row = slot->eid ? slot->rEquip() : nullptr)
            range += row->range(); // quality adds none
    return range;
}

// Here pieces count only through their random property, which is number 32, the one after
// `kRange`.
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
