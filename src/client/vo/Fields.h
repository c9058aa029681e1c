#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// An object whose data fields bear the names of the server's keys, so that `Utils::reflectionClass`
/// can fill it from a server object.
class HasFields {
public:
    virtual ~HasFields() = default;
    /// Takes the value, converted to the field's type. False for a name that is no data field.
    virtual bool setField(std::string_view name, const Value& value) = 0;
};

/// One row of a value object's list of fields: `field<&EquipVO::uid>("uid")`.
template <class T> struct Field {
    std::string_view name;
    void (*set)(T& object, const Value& value);
};

namespace detail {
inline void convert(std::int32_t& field, const Value& value) { field = value.toInt(); }
inline void convert(double& field, const Value& value) { field = value.toNumber(); }
inline void convert(bool& field, const Value& value) { field = value.toFlag(); }
inline void convert(std::string& field, const Value& value) { field = value.toText(); }
inline void convert(Value& field, const Value& value) { field = value; }

template <class T, class M> T ownerOf(M T::*);
} // namespace detail

template <auto Member, class T = decltype(detail::ownerOf(Member))> constexpr Field<T> field(std::string_view name)
{
    return {name, [](T& object, const Value& value) { detail::convert(object.*Member, value); }};
}

template <class T, std::size_t N>
bool setFieldOf(T& object, const Field<T> (&fields)[N], std::string_view name, const Value& value)
{
    for (const Field<T>& field : fields)
        if (field.name == name) {
            field.set(object, value);
            return true;
        }
    return false;
}

} // namespace game
