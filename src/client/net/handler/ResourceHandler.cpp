/*
 * Passes the stocks in the city's data to the role manager, each through its own setter.
 */
#include "client/net/handler/ResourceHandler.h"

#include "client/Manager/RoleManager.h"
#include "protocol/City.h"

namespace game {

ResourceHandler::ResourceHandler() { share(Protocol::S_BUILD_DATA, &ResourceHandler::takeResources); }

void ResourceHandler::takeResources(const Value& data)
{
    // Pairs each key with its setter, so a further stock needs only one more row.
    static constexpr struct {
        const char* key;
        void (RoleManager::*set)(std::int32_t);
    } resources[] = {
        {"food", &RoleManager::setFood}, {"water", &RoleManager::setWater}, {"wood", &RoleManager::setWood},
        {"iron", &RoleManager::setIron}, {"money", &RoleManager::setMoney}, {"gambleBonus", &RoleManager::setGambleBonus},
    };
    // A key that is absent leaves its stock untouched; one present with 0 sets it to 0.
    for (const auto& resource : resources)
        if (data.has(resource.key))
            (RoleManager::instance->*resource.set)(data[resource.key].toInt());
}

} // namespace game
