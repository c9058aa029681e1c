#include "client/globals/LocalData.h"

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

void LocalData::saveData()
{
    if (SecureStore::available())
        SecureStore::set(NAME, amf3::write(data));
}

} // namespace game
