#pragma once

#include <optional>

#include "client/Using.h"
#include "client/game/map/vo/WorldTileVO.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace game {

class TileViewUI;

/// One tile: its ground and what stands on it. It and its names and marks, which lie above all
/// tiles, are 300 by 172 units large and used again for other tiles.
class TileViewContainer : public Container {
public:
    TileViewContainer();

    /// Shows a tile at its place in the world; one that looks as before stays untouched.
    void update(WorldTileVO& tile);
    const WorldTileVO& worldVO() const; ///< as last shown
    /// What the tile yields, a `ResourcePointType`.
    int resourceType() const { return resourceType_; }
    /// Lights the tile up for a moment.
    void showFilterEffect();

    const Ref<TileViewUI>& ui() const { return ui_; }

private:
    /// What the look of a tile follows from beside the tile itself.
    struct Look {
        int relation;
        bool shield;
        bool countdown; ///< of the own shield
        bool operator==(const Look&) const = default;
    };
    static Look lookOf(const WorldTileVO& tile);

    void place(const WorldTileVO& tile);
    void showGround(WorldTileVO& tile);
    void showBuilding(const char* art);
    void showShield(bool shown);

    std::optional<WorldTileVO> shown_;
    Look look_{};
    int resourceType_;
    Ref<Image> ground_;
    Ref<MovieClip> building_; ///< null until something stands there
    Ref<MovieClip> shield_;   ///< null without one
    Ref<TileViewUI> ui_;
};

} // namespace game
