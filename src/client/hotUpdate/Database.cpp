#include "client/hotUpdate/Database.h"

#include "runtime/data/Amf3.h"
#include "runtime/data/Zlib.h"

namespace game::database {
namespace {

constexpr const char* kTables[] = {
    "allianceGift", "allianceGiftLevel", "alliancePower", "allianceShop", "baseLevel", "boss", "buff", "buildingAni",
    "buildingOffset", "buildingcondition", "buildings", "buildingsReward", "bulletData", "bulletcondition",
    "component", "componentCombine", "discovery", "equipQuality", "equipment", "equipment_pro", "event",
    "eventaction", "flag", "floatNotice", "gamble", "garbage", "garbagePosition", "guide", "heroType", "herolevel",
    "instantFood", "instantItem", "instantMaterial", "instantMoney", "instantResource", "instantTime", "item",
    "keyWord", "language", "levelupReward", "mainUIButton", "masstime", "monster", "moreInfoEquip", "moreInfoHero",
    "moreInfoQuest", "moreinfo_watchTower", "msg", "notification", "productSells", "profile", "quest", "questquality",
    "queue", "skillCondition", "skillReward", "sound", "techCondition", "techReward", "techUpdate", "trap", "vip",
    "wildResource", "word",
};

bool isTable(const Value& table)
{
    return table["records"].isList();
}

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
