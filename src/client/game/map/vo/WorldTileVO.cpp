/*
 * Moves tile data between server messages and the members of a tile by means of one table,
 * `kFields`. `take` walks the table to write the members, and `get` searches it to read one back
 * as a `Value`. A new field needs a member and a row in the table; its type picks the `convert`
 * overload.
 */
#include "client/game/map/vo/WorldTileVO.h"

#include "client/game/map/vo/WorldVO.h"

namespace game {
namespace {

void convert(const Value& from, std::uint32_t& to) { to = from.toUint(); }
void convert(const Value& from, std::int32_t& to) { to = from.toInt(); }
void convert(const Value& from, double& to) { to = from.toNumber(); }
void convert(const Value& from, bool& to) { to = from.toFlag(); }
void convert(const Value& from, std::string& to)
{
    if (from.isText())
        to = from.text();
    else
        to = from.toText();
}

struct Field {
    std::string_view name;
    void (*take)(WorldTileVO&, const Value&);
    Value (*get)(const WorldTileVO&);
    // Mutable because the table is const while each lookup may update the remembered place.
    mutable Value::Place place{}; ///< the tiles of a message have the same keys in the same places
};

template <auto member> constexpr Field fieldOf(std::string_view name)
{
    // The lambdas capture nothing, as the member is a template argument, so they convert to plain
    // function pointers.
    return {name, [](WorldTileVO& tile, const Value& value) { convert(value, tile.*member); },
            [](const WorldTileVO& tile) { return Value(tile.*member); }};
}

using Tile = WorldTileVO;
const Field kFields[] = {
    fieldOf<&Tile::x>("x"),
    fieldOf<&Tile::y>("y"),
    fieldOf<&Tile::t>("t"),
    fieldOf<&Tile::i>("i"),
    fieldOf<&Tile::c>("c"),
    fieldOf<&Tile::n>("n"),
    fieldOf<&Tile::l>("l"),
    fieldOf<&Tile::r>("r"),
    fieldOf<&Tile::ln>("ln"),
    fieldOf<&Tile::leg>("leg"),
    fieldOf<&Tile::m>("m"),
    fieldOf<&Tile::def>("def"),
    fieldOf<&Tile::hp>("hp"),
    fieldOf<&Tile::hasCaptive>("hasCaptive"),
    fieldOf<&Tile::terrainID>("terrainID"),
    fieldOf<&Tile::imgID>("imgID"),
};

} // namespace

std::string WorldTileVO::textureKey()
{
    // Both parts are also kept in the tile, where comparison and `get` see them.
    terrainID = WorldVO::getTerrainIDByXY(x, y);
    imgID = WorldVO::getImageID(x, y);
    return terrainID + "," + imgID;
}

void WorldTileVO::reset()
{
    // World 1 is the default here as in the declaration, not 0.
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
    // A key that is absent leaves its member as it was. For a full replacement `reset` has to come
    // first, as in `WorldVO::updateTileVo`.
    for (const Field& field : kFields)
        if (const Value* value = tile.find(field.name, field.place))
            field.take(*this, *value);
}

Value WorldTileVO::get(std::string_view key) const
{
    for (const Field& field : kFields)
        if (field.name == key)
            return field.get(*this);
    return {};
}

} // namespace game
