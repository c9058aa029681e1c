#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// One tile of the world as the server describes it, by the server's own names.
class WorldTileVO {
public:
    std::uint32_t x = 0;
    std::uint32_t y = 0;
    std::uint32_t t = 0;  ///< a `BaseTileType`
    std::uint32_t i = 0;  ///< id of what stands there, above 0 if there is anything
    std::uint32_t c = 1;  ///< world
    std::string n;        ///< name of what stands there
    std::uint32_t l = 0;  ///< its level; 0 has none
    std::string r;        ///< display name of the holder
    std::string ln;       ///< the short tag of the holder's alliance
    std::string leg;      ///< the holder's alliance
    std::string m;        ///< the march that stands there
    std::int32_t def = 0; ///< when the shield ends, in seconds of the server
    double hp = 0;        ///< what is left of an elite boss, 0 to 1
    bool hasCaptive = false;

    // The piece of ground, as of the last `textureKey`
    std::string terrainID;
    std::string imgID;

    bool operator==(const WorldTileVO&) const = default;

    /// Looks the ground up and returns the key of its picture.
    std::string textureKey();
    /// Empties the tile; its place, id and health stay.
    void reset();
    /// Takes the keys that are there; unknown ones mean nothing.
    void take(const Value& tile);
    /// A field by its name, null for unknown ones.
    Value get(std::string_view key) const;
};

} // namespace game
