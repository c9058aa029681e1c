#pragma once

#include "client/Using.h"
#include "client/game/map/vo/TroopPathScreenVO.h"
#include "runtime/display/Container.h"

namespace game {

class TroopMoveSprite;
class TroopPathSprite;

/// The marches of the world view: their ways, their footprints and themselves, in two layers on top of `map`.
class MarchLayers : public Object {
public:
    explicit MarchLayers(Container& map);

    /// Takes a march as the server describes it; one that has no time left goes.
    void updateTroopMove(const Value& march);
    /// The map has moved.
    void renderPath();
    void reset();

private:
    void remove(const std::string& uid);

    TroopPathScreenVO paths_;
    Ref<TroopPathSprite> footprints_;
    Ref<TroopMoveSprite> marches_;
};

} // namespace game
