#pragma once

namespace game {

/// What a tile yields. The numbers differ from those of the tile kinds.
class ResourcePointType {
public:
    static constexpr int SHOP = 0;
    static constexpr int WINE = 1;
    static constexpr int HARDWARE = 2;
    static constexpr int FURNITURE = 3;
    static constexpr int REFUGEE = 4;
    static constexpr int GUN = 5;
    static constexpr int OIL = 6;
    static constexpr int ARMY = 7;
    static constexpr int NUL = 999; ///< nothing
};

} // namespace game
