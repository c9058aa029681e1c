#pragma once

namespace game {

/// Scenes, as `App::sceneID` and the server number them.
class GameType {
public:
    static constexpr int LOGIN = 0;
    static constexpr int INNER_CITY = 1;
    static constexpr int OUTER_CITY = 2;
    static constexpr int WORLD_MAP = 3;
};

} // namespace game
