#include "client/net/handler/BuildingHandler.h"

#include "client/Manager/RoleManager.h"
#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

BuildingHandler::BuildingHandler()
{
    ProcessMessage::register_(Protocol::S_BUILD_DATA, [this](const Value& message) { receiveBuildData(message); });
    for (const int head : {Protocol::S_BUILD_UPDATE, Protocol::S_QUEUE_CANEL, Protocol::S_CLINIC_CD_DATA, Protocol::S_UPDATE_STUFF,
                           Protocol::S_DECOMPOSE_CD, Protocol::S_DISMANTLE_GARBAGE, Protocol::S_GARBAGE_DATA})
        ProcessMessage::register_(head, [](const Value&) {});
}

void BuildingHandler::receiveBuildData(const Value& message)
{
    const Value& data = message["data"];
    RoleManager& role = *RoleManager::instance;
    if (data.has("food"))
        role.setFood(data["food"].toInt());
    if (data.has("water"))
        role.setWater(data["water"].toInt());
    if (data.has("wood"))
        role.setWood(data["wood"].toInt());
    if (data.has("iron"))
        role.setIron(data["iron"].toInt());
    if (data.has("money"))
        role.setMoney(data["money"].toInt());
    if (data.has("gambleBonus"))
        role.setGambleBonus(data["gambleBonus"].toInt());
}

} // namespace game
