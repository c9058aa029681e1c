#pragma once

#include <cstdint>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/TechVO.h"

namespace game {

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
    /// What a research gives at its level, mostly a fraction.
    double getAddition(std::int32_t id) const;
    double getBuildSpeedAddition() const;
    /// Marks the laboratories as idle while nothing is researched.
    void checkTechIdle();
};

} // namespace game
