#include "client/hotUpdate/Database.h"

#include "runtime/data/Amf3.h"
#include "runtime/data/Zlib.h"

namespace game::database {
namespace {

constexpr const char* kTables[] = {
    "word",
    "msg",
    "keyWord",
#define TABLE(name) #name,
#define END_TABLE
#define INT(column)
#define UINT(column)
#define REAL(column)
#define TEXT(column)
#define KEY(column)
#define LIST(column)
#include "client/vo/record/Tables.def"
};

bool isTable(const Value& table) { return table["records"].isList(); }

} // namespace

std::optional<Value> decode(std::string_view packed)
{
    const auto bytes = zlib::inflate(packed);
    const auto tables = bytes ? amf3::read(*bytes) : std::nullopt;
    if (!tables)
        return std::nullopt;
    for (const char* name : kTables)
        if (!isTable((*tables)[name]))
            return std::nullopt;
    return tables;
}

} // namespace game::database
