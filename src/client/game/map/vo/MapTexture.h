#pragma once

#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/display/Texture.h"

namespace game {

/// The pictures of the ground, one diamond each, cut out of the map's atlas.
class MapTexture {
public:
    static void init();
    /// "picture,column,row"; null for anything else.
    static Texture* getTextureByKey(const std::string& key);
    /// The frames of what stands on a tile: all pictures whose names begin so.
    static const std::vector<Ref<Texture>>& frames(const std::string& prefix);
};

} // namespace game
