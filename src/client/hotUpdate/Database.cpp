/*
 * Inflates and parses a packed table file, and accepts the result only if every expected table has
 * the right shape.
 */
#include "client/hotUpdate/Database.h"

#include <new>

#include "runtime/data/Amf3.h"
#include "runtime/data/Zlib.h"

namespace game::database {
namespace {

constexpr const char* kTexts[] = {"word", "msg", "keyWord"};
// Turns each entry of Tables.def into its name as text, so a table added there is also demanded
// here.
constexpr const char* kTables[] = {
#define TABLE(name) #name,
#include "client/vo/record/Tables.def"
};

// Looks at shapes and not at contents: an empty list of records passes. Only the tables in kTables
// need a recordHash as well.
bool isWhole(const Value& tables)
{
    for (const char* name : kTexts)
        if (!tables[name]["records"].isList())
            return false;
    for (const char* name : kTables)
        if (!tables[name]["records"].isList() || !tables[name]["recordHash"].isObject())
            return false;
    return true;
}

} // namespace

std::optional<Value> decode(std::string_view packed)
try {
    const auto bytes = zlib::inflate(packed);
    const auto tables = bytes ? amf3::read(*bytes) : std::nullopt;
    return tables && isWhole(*tables) ? tables : std::nullopt;
} catch (const std::bad_alloc&) { // a download may unpack to more than the device has
    return std::nullopt;
}

} // namespace game::database
