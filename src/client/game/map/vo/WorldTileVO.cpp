#include "client/game/map/vo/WorldTileVO.h"

#include <map>

#include "client/game/map/vo/WorldVO.h"

namespace game {
namespace {

void convert(const Value& from, std::uint32_t& to) { to = from.toUint(); }
void convert(const Value& from, std::int32_t& to) { to = from.toInt(); }
void convert(const Value& from, double& to) { to = from.toNumber(); }
void convert(const Value& from, bool& to) { to = from.toFlag(); }
void convert(const Value& from, std::string& to) { to = from.toText(); }

struct Field {
    void (*take)(WorldTileVO&, const Value&);
    Value (*get)(const WorldTileVO&);
};

template <auto member> constexpr Field fieldOf()
{
    return {[](WorldTileVO& tile, const Value& value) { convert(value, tile.*member); },
            [](const WorldTileVO& tile) { return Value(tile.*member); }};
}

const std::map<std::string_view, Field>& fields()
{
    using Tile = WorldTileVO;
    static const auto& all = *new std::map<std::string_view, Field>{
        {"x", fieldOf<&Tile::x>()},
        {"y", fieldOf<&Tile::y>()},
        {"t", fieldOf<&Tile::t>()},
        {"i", fieldOf<&Tile::i>()},
        {"c", fieldOf<&Tile::c>()},
        {"n", fieldOf<&Tile::n>()},
        {"l", fieldOf<&Tile::l>()},
        {"r", fieldOf<&Tile::r>()},
        {"ln", fieldOf<&Tile::ln>()},
        {"leg", fieldOf<&Tile::leg>()},
        {"m", fieldOf<&Tile::m>()},
        {"def", fieldOf<&Tile::def>()},
        {"hp", fieldOf<&Tile::hp>()},
        {"hasCaptive", fieldOf<&Tile::hasCaptive>()},
        {"terrainID", fieldOf<&Tile::terrainID>()},
        {"imgID", fieldOf<&Tile::imgID>()},
    };
    return all;
}

} // namespace

std::string WorldTileVO::textureKey()
{
    terrainID = WorldVO::getTerrainIDByXY(x, y);
    imgID = WorldVO::getImageID(x, y);
    return terrainID + "," + imgID;
}

void WorldTileVO::reset()
{
    c = 1;
    t = l = 0;
    def = 0;
    n.clear();
    r.clear();
    ln.clear();
    leg.clear();
    m.clear();
    hasCaptive = false;
}

void WorldTileVO::take(const Value& tile)
{
    for (std::size_t at = 0; at < tile.size(); ++at)
        if (const auto field = fields().find(tile.keyAt(at)); field != fields().end())
            field->second.take(*this, tile.valueAt(at));
}

Value WorldTileVO::get(std::string_view key) const
{
    const auto field = fields().find(key);
    return field == fields().end() ? Value() : field->second.get(*this);
}

} // namespace game
