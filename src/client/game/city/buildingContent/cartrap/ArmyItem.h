#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "client/game/city/CostData.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

class BulletVO;

/// One type of troops or traps, as the building that makes it offers it, and the rules of its production.
class ArmyItem : public Object {
public:
    enum Kind { UNIT = 1, TRAP = 2 };

    ArmyItem(Kind kind, std::int32_t id);

    /// A kind of wounded units, as many as there are.
    static Ref<ArmyItem> wounded(const BulletVO& unit);

    /// All types of a kind, in the order of their table.
    static Value listOf(Kind kind);

    const Kind mainType;
    const std::int32_t id;
    std::string name;
    std::int32_t icon = 0, tier = 0;
    bool isLock = false; ///< until a research is far enough, as of when this was made
    std::int32_t needOpenTechID = 0;
    CostData cost; ///< of one, before bonuses
    std::uint32_t count = 0;
    std::string restraintArmy, restrictedArmy; ///< types of troops, joined by ","

    // Of troops only.
    std::int32_t armyType = 0;
    double armyCost = 0; ///< food an hour

    /// How many the player has, as far as the panels know.
    std::uint32_t owned() const;

    // Production.
    static int queueType(Kind kind);
    int getBatchSize() const;                         ///< how many the buildings make at once
    int getMaxCount() const;                          ///< as many of them as the stocks pay for
    double getSpeedShare() const;                     ///< what all bonuses add to the speed
    int getTime(int number, double speedShare) const; ///< seconds

    // Requests.
    void produce(int number) const;
    void produceAtOnce(int number, int price) const;
    void dismiss(int number) const;
};

} // namespace game
