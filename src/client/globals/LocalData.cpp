#include "client/globals/LocalData.h"

#include "client/core/Log.h"
#include "runtime/data/Amf3.h"
#include "runtime/device/Device.h"

namespace game {

void LocalData::loadData()
{
    data = Value::object();
    if (const auto stored = SecureStore::get(NAME))
        // A record that can't be read counts as none: the game then starts with its defaults.
        if (const auto record = amf3::read(*stored); record && record->isObject())
            data = *record;
}

bool LocalData::saveData()
{
    if (!SecureStore::available())
        return false;
    if (SecureStore::set(NAME, amf3::write(data)))
        return true;
    Log::add("The settings could not be saved");
    return false;
}

} // namespace game
