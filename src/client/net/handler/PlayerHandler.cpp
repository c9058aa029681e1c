/*
 * Spreads the server's player data over RoleData and the role manager, and passes badges on to the
 * latter. The base's place is handled apart, because it has to be kept within the map and the
 * return arrow depends on it.
 */
#include "client/net/handler/PlayerHandler.h"

#include <algorithm>

#include "client/Manager/HeroManager.h"
#include "client/Manager/RoleManager.h"
#include "client/game/map/view/ReturnArrow.h"
#include "client/game/map/vo/WorldStaticData.h"
#include "client/gameData/RoleData.h"
#include "client/net/handler/Fields.h"
#include "protocol/Login.h"
#include "runtime/data/Numbers.h"

namespace game {

PlayerHandler::PlayerHandler()
{
    listen(Protocol::S_PLAYER_DATA, &PlayerHandler::receivePlayerData);
    listen(Protocol::S_MESSANGE_BALL, &PlayerHandler::messageBallHandler);
}

void PlayerHandler::receivePlayerData(const Value& message)
{
    const Value& data = message["data"];
    take(data, "username", RoleData::userName);
    take(data, "role", RoleData::roleName);
    take(data, "hasGrole", RoleData::isRenamed);
    take(data, "exp", RoleData::exp);
    take(data, "lv", RoleData::level);
    take(data, "gm", RoleData::isGM);
    take(data, "gradeState", RoleData::gradeState);
    take(data, "gm_gg", RoleManager::instance->showAnn);
    take(data, "icon", RoleData::icon);
    if (data.has("power"))
        RoleData::power = data["power"].toNumber();
    // The oil is the sum of two balances, so it is set only when both have come: 120 and 30 give
    // 150. With one alone the old sum stays.
    if (data.has("diamond") && data.has("bonus"))
        RoleManager::instance->setOil(num::toInt(data["diamond"].toNumber() + data["bonus"].toNumber()));
    takeBase(data);
}

void PlayerHandler::takeBase(const Value& data)
{
    take(data, "landmapname", RoleData::landmapname);
    take(data, "c", RoleData::c);
    // With neither coordinate in the message the base stays where it was.
    if (!data.has("x") && !data.has("y"))
        return;
    // Nobody lives beyond the edge of the world.
    RoleData::x = std::min<std::uint32_t>(data["x"].toUint(), WorldStaticData::MAP_H_COUNT - 1);
    // Coordinates count from 0, so the last valid one is the count less one: with 500 rows, 620
    // becomes 499.
    RoleData::y = std::min<std::uint32_t>(data["y"].toUint(), WorldStaticData::MAP_V_COUNT - 1);
    // Comes last, when both new coordinates are in RoleData.
    ReturnArrow::getInstance().refreshReturnArrow();
}

// The badges go on whole; QuestHandler sets its own tick through the same method.
void PlayerHandler::messageBallHandler(const Value& message) { RoleManager::instance->setMessageBall(message["data"]); }

} // namespace game
