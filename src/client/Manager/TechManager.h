#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/TechVO.h"

namespace game {

class CostData;

/// Research that the player has reached.
class TechManager : public BaseManager {
public:
    static constexpr const char* TECH_DATA_UPDATE = "techDataUpdate"; ///< with the research

    std::vector<Ref<TechVO>> techsData; ///< in the order first reported

    void reset() override { techsData.clear(); }

    /// Takes a research of the server.
    void setTechData(const Value& tech);
    Ref<TechVO> getTechById(std::int32_t id) const; ///< null before the server told of it
    int getTechLevelById(std::int32_t id) const;    ///< 0 before it is researched
    bool isTechLvOK(std::int32_t needId, std::int32_t needLv) const;
    /// Whether the buildings and researches that the level after `lv` needs are there.
    bool meetsConditions(std::int32_t id, std::int32_t lv) const;
    /// Whether it can be researched: everything that its first level needs is there.
    bool isUnlock(std::int32_t id, std::int32_t lv) const;
    /// What a level costs, before bonuses.
    static CostData getNeedResByLevel(std::int32_t id, std::int32_t toLevel);
    /// What a research gives at its level, mostly a fraction.
    double getAddition(std::int32_t id) const;
    double getBuildSpeedAddition() const;
    /// Marks the laboratories as idle while nothing is researched.
    void checkTechIdle();

    // Seconds and premium currency that the next level costs now, with all bonuses.
    int researchTime(const TechVO& tech) const;
    int instantPrice(const TechVO& tech) const; ///< with the resources that the player lacks
    bool hasResources(const TechVO& tech) const;

    /// The tree of a category, a `TechType`. Leads back to `back`, or closes all.
    void openTechTreePanel(int category, const std::string& back = {});
};

} // namespace game
