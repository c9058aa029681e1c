#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/game/city/CostData.h"
#include "client/vo/BulletVO.h"

namespace game {

/// Wounded units, how many of them the player has chosen to heal, and what that costs.
///
/// The choice keeps within the repair stations' capacity and within `tempRes`, what the player's stock has left
/// after paying for it. A unit's `num` are its wounded, its `addedProp` the chosen ones.
class TreatManager : public BaseManager {
public:
    static constexpr const char* UPDATE_WOUNDED_SOLIDERS = "Treate_UPDATE_WOUNDED_SOLIDERS"; ///< with all, by id
    static constexpr const char* UPDATE_QUEUE_NUM_BY_ONE = "Treate_UPDATE_QUEUE_NUM_BY_ONE"; ///< with the unit
    static constexpr const char* UPDATE_QUEUE_NUM_BY_ALL = "Treate_UPDATE_QUEUE_NUM_BY_ALL"; ///< with all, by id

    using Amounts = rules::Amounts;

    std::array<double, 5> tempRes{}; ///< food, water, wood, iron, money

    void reset() override;

    /// Replaces the wounded by a server list of `id` and `count`, and nothing is chosen then; without one nothing changes.
    void initWoundedSoliders(const Value& list);
    /// Marks the repair stations as idle while somebody waits to be healed.
    void checkDoTreat();

    std::vector<Ref<BulletVO>> getWoundedSoliders() const; ///< higher tiers first, then higher types
    int woundedSoliderCount() const { return static_cast<int>(woundedSoliders_.size()); } ///< kinds
    int getWoundedSoliderCount() const;                                                   ///< units
    static int queueCountOf(const BulletVO& unit) { return unit.addedProp.toInt(); }

    // What healing costs.
    static Amounts getSoliderCondition(int id); ///< for one unit
    static double getBaseTreatTime(int tier, double produceSeconds);
    int getTreatTime(int seconds) const; ///< with the player's bonuses
    const CostData& getCostData() const { return cost_; }
    int getBuildingTreatMax() const; ///< how many can be healed together

    // The choice.
    /// Takes the cost from `tempRes`; what the unit's former number had taken must be back there.
    void setQueueCount(int id, int count);
    void clearSelectedCount();
    bool hasSelectSolider() const { return getQueueCount() > 0; }
    int getQueueCount() const;
    int getCanTreatMaxCount(int id) const; ///< below 0 when the others have filled more than there is room for
    void allGotoQueue();
    Value getSendToServerData() const;

    void resetTempRes();
    void updateTempRes(int id, int count, bool isPlus = true);
    int getMaxCountByRes(int id) const;

    /// The names of kinds of troops, from their numbers separated by ",".
    static std::string getArmyStr(std::string_view types);

private:
    void setCostData();
    Value all() const;

    std::map<std::int32_t, Ref<BulletVO>> woundedSoliders_; ///< by unit id
    CostData cost_;
};

} // namespace game
