#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

// A key of a message into the field that holds it. A missing one leaves the field as it was.
inline void take(const Value& data, const char* key, std::int32_t& field)
{
    if (data.has(key))
        field = data[key].toInt();
}
inline void take(const Value& data, const char* key, std::uint32_t& field)
{
    if (data.has(key))
        field = data[key].toUint();
}
inline void take(const Value& data, const char* key, std::string& field)
{
    if (data.has(key))
        field = data[key].toText();
}
inline void take(const Value& data, const char* key, bool& field)
{
    if (data.has(key))
        field = data[key].toFlag();
}

} // namespace game
