/*
 * Holds the player's resource amounts, the badge counters and the attendance record, and tells
 * listeners when they are set. The timer and `refreshResource` only send a request; the amounts
 * themselves change through the setters, which store first and announce afterwards, so a listener
 * that reads back gets the new value. `legionNum` is derived from separately kept parts and has to
 * be counted anew whenever one of them changes. The attendance record has a life of its own: it is
 * dropped on `ANOTHER_PLAYER`, not by `reset`.
 */
#include "client/Manager/RoleManager.h"

#include "client/App.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"

namespace game {

class ChangeProfileScreen;

namespace {

constexpr double kRefreshMs = 30000;

/// Takes a counter that the server may have left out.
bool take(const Value& counters, const char* key, std::int32_t& counter)
{
    // A missing key keeps the old count and tells the caller that no recount is needed, whereas a
    // 0 that was sent does overwrite it.
    if (!counters.has(key))
        return false;
    counter = counters[key].toInt();
    return true;
}

} // namespace

RoleManager::RoleManager()
{
    instance = this;
    Loop::get().every(kRefreshMs, this, [this] { refreshResource(); });
    _sceneManager.netManager->on(NetManager::ANOTHER_PLAYER, this, &RoleManager::forgetPlayer);
}

RoleManager::~RoleManager()
{
    // A manager built later has taken over the pointer, and the end of an older one mustn't clear
    // it.
    if (instance == this)
        instance = nullptr;
}

void RoleManager::reset()
{
    // Written directly and not through the setters, so no event goes out.
    food_ = water_ = wood_ = iron_ = money_ = oil_ = gambleBonus_ = 0;
    hasCompleteQuest = questNum = mailNum = legionNum = 0;
    legionOther_ = legionHelp_ = legionApply_ = legionRally_ = 0;
}

void RoleManager::forgetPlayer()
{
    attndanceInfo = {};
    attndanceOver = false;
}

void RoleManager::setResource(std::int32_t& resource, const char* name, std::int32_t value)
{
    resource = value;
    // Carries only the resource that was set, such as `food` with 500; listeners can't expect the
    // others in it.
    dispatchWith(RESOURCE_CHANGE, Value::object({{name, value}}));
}

void RoleManager::setFood(std::int32_t value) { setResource(food_, "food", value); }
void RoleManager::setWater(std::int32_t value) { setResource(water_, "water", value); }
void RoleManager::setWood(std::int32_t value) { setResource(wood_, "wood", value); }
void RoleManager::setIron(std::int32_t value) { setResource(iron_, "iron", value); }
void RoleManager::setMoney(std::int32_t value) { setResource(money_, "money", value); }

void RoleManager::setOil(std::int32_t value)
{
    oil_ = value;
    // Oil and the gamble bonus have events of their own; listeners to `RESOURCE_CHANGE` don't hear
    // of them.
    dispatchWith(OIL_CHANGE, Value::object({{"oil", value}}));
}

void RoleManager::setGambleBonus(std::int32_t value)
{
    gambleBonus_ = value;
    dispatchWith(GAMBLE_BONUS_CHANGE, Value::object({{"gambleBonus", value}}));
}

std::int32_t RoleManager::getResource(std::string_view type) const
{
    if (type == CostData::COSTFOOD)
        return food_;
    if (type == CostData::COSTWATER)
        return water_;
    if (type == CostData::COSTWOOD)
        return wood_;
    if (type == CostData::COSTIRON)
        return iron_;
    if (type == CostData::COSTMONEY)
        return money_;
    if (type == CostData::COSTOIL)
        return oil_;
    if (type == CostData::COST_GAMBLE_BONUS)
        return gambleBonus_;
    return 0;
}

void RoleManager::refreshResource() { Conn::send(Protocol::C_REFRESH_RESOURCE, Value()); }

void RoleManager::countLegion() { legionNum = num::sum(legionOther_, legionHelp_, legionApply_); }

void RoleManager::setMessageBall(const Value& counters)
{
    take(counters, "quest", questNum);
    take(counters, "mail", mailNum);
    if (take(counters, "legion", legionOther_))
        countLegion();
    // Rallies count until one of the others is told again.
    if (take(counters, "rally_RD", legionRally_)) {
        // Counting anew first keeps rallies from piling up. With 3 from the other parts and 3
        // rallies the badge shows 6, and the same message again gives 6, not 9. A later
        // `legionHelp`, even in this same message, brings it back to the sum without rallies.
        countLegion();
        legionNum = num::sum(legionNum, legionRally_);
    }
    if (take(counters, "legionHelp", legionHelp_))
        countLegion();
    // Applications count only for a player who may approve them; for others the last number stays.
    if (counters.has("apply") && _sceneManager.allianceManager->haveApproveRight()) {
        legionApply_ = counters["apply"].toInt();
        countLegion();
    }
    take(counters, "hasCompleteQuest", hasCompleteQuest);
    // Sent once after all counters were taken, so listeners don't see a half-updated set. It goes
    // out even if nothing changed.
    dispatchWith(MESSANGE_BALL_CHANGE);
}

bool RoleManager::isReceive(std::int32_t id) const
{
    for (const Value& collected : attndanceInfo["alGet"].items())
        if (collected.toInt() == id)
            return true;
    return false;
}

bool RoleManager::canReceive(std::int32_t id, std::int32_t point) const
{
    // Reaching the points exactly is enough: 30 of 30 can be collected, once.
    return attndanceInfo["curPoint"].toInt() >= point && !isReceive(id);
}

// Carries no data. `attndanceInfo` is a public field without a setter, so whoever changes it has
// to call this for listeners to learn of it.
void RoleManager::updateAttendanceBtn() { dispatchWith(ATTENDANCE_CHANGE); }
void RoleManager::updateHealthBar() { dispatchWith(HEALTH_CHANGE); }

bool RoleManager::isStaminaOK(std::int32_t tileType, std::int32_t tileLevel)
{
    // A level below 1 would reach into another type's rows: type 3 with level -1 gives 299, the
    // key of type 2 with level 99.
    if (tileLevel <= 0)
        return false;
    // Type 3 with level 12 is row 312, so levels have to stay below 100. A tile without a row
    // counts as not affordable, and stamina equal to the cost suffices.
    const RBoss* boss = RBoss::get(tileType * 100 + tileLevel);
    return boss && boss->staminacost() <= RoleData::health;
}

std::string RoleManager::getOperationIcon(std::int32_t type)
{
    return "assets/images/operationIcon/i" + std::to_string(type) + ".png";
}

void RoleManager::openChangeImageScreen(const Value& item, const std::string& returnScreenId)
{
    _sceneManager.navManager->showServingScreen(screen<ChangeProfileScreen>(), returnScreenId, item);
}

} // namespace game
