#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "client/core/BaseManager.h"

namespace game {

/// The player's resources, the numbers on the HUD's badges and the attendance record.
class RoleManager : public BaseManager {
public:
    static constexpr const char* MESSANGE_BALL_CHANGE = "messangeBallChange";
    static constexpr const char* ATTENDANCE_CHANGE = "attendanceChange";
    static constexpr const char* HEALTH_CHANGE = "healthChange";
    static constexpr const char* OIL_CHANGE = "oilChange";
    static constexpr const char* RESOURCE_CHANGE = "resourceChange";
    static constexpr const char* GAMBLE_BONUS_CHANGE = "gambleBonusChange";

    static inline RoleManager* instance = nullptr;

    RoleManager();
    ~RoleManager() override;
    void reset() override;

    // Every setter announces its value, also an unchanged one.
    std::int32_t food() const { return food_; }
    std::int32_t water() const { return water_; }
    std::int32_t wood() const { return wood_; }
    std::int32_t iron() const { return iron_; }
    std::int32_t money() const { return money_; }
    std::int32_t oil() const { return oil_; }
    std::int32_t gambleBonus() const { return gambleBonus_; }
    void setFood(std::int32_t value);
    void setWater(std::int32_t value);
    void setWood(std::int32_t value);
    void setIron(std::int32_t value);
    void setMoney(std::int32_t value);
    void setOil(std::int32_t value);
    void setGambleBonus(std::int32_t value);
    /// The amount for a cost key of `CostData`; 0 for any other.
    std::int32_t getResource(std::string_view type) const;
    /// Asks the server for the resources.
    void refreshResource();

    std::int32_t questNum = 0;
    std::int32_t mailNum = 0;
    std::int32_t legionNum = 0;
    std::int32_t hasCompleteQuest = 0;
    /// Takes the badge counters that `counters` holds.
    void setMessageBall(const Value& counters);

    Value attndanceInfo; ///< as the server last sent it; null before
    bool attndanceOver = false;
    std::int32_t showAnn = 0; ///< 1: the announcement opens after the login
    bool isReceive(std::int32_t id) const;
    bool canReceive(std::int32_t id, std::int32_t point) const;
    void updateAttendanceBtn();

    void updateHealthBar();
    /// Whether the stamina suffices for a boss tile.
    static bool isStaminaOK(std::int32_t tileType, std::int32_t tileLevel);
    static std::string getOperationIcon(std::int32_t type);
    /// Opens the portrait chooser for a change-portrait item; leads back to `returnScreenId`, or closes all.
    void openChangeImageScreen(const Value& item, const std::string& returnScreenId = {});

private:
    void forgetPlayer();
    void setResource(std::int32_t& resource, const char* name, std::int32_t value);
    void countLegion();

    std::int32_t food_ = 0, water_ = 0, wood_ = 0, iron_ = 0, money_ = 0, oil_ = 0, gambleBonus_ = 0;
    std::int32_t legionOther_ = 0, legionHelp_ = 0, legionApply_ = 0, legionRally_ = 0;
};

} // namespace game
