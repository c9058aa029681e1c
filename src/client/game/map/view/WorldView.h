#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "client/Using.h"
#include "client/game/map/vo/WorldVO.h"
#include "runtime/display/Container.h"

namespace rt {
class MovieClip;
}

namespace game {

class DragZoomTweenGes;
class GameScreenView;
class MapCoordinateBar;
class MarchLayers;

/// The scene of the world map. It shows nine blocks of tiles around the camera, and gives those that fall
/// behind to the blocks ahead.
class WorldView : public Container {
public:
    // The tile that was tapped last: where marches, scouts, rallies and teleports go
    static constexpr std::uint32_t selectC = 1;
    static inline std::uint32_t selectX = 0;
    static inline std::uint32_t selectY = 0;
    // The tile that is being scouted; at first one that doesn't exist
    static inline std::uint32_t scoutX = ~0u;
    static inline std::uint32_t scoutY = ~0u;
    static inline bool isHaveScoutCD = false; ///< scouts are out

    WorldView();
    ~WorldView() override;

    /// The map's zoom, also before there is one.
    static double getScale();

    /// Sets the scene up, once.
    void init();
    /// Asks for the tiles around the camera.
    void sendBuildingData();
    /// Centres the camera on a tile.
    void moveToPosition(int x, int y);
    /// Shows the blocks around the camera, and whether scouts are out. `sort` puts tiles in front of those behind them.
    void gameScreenTranstion(bool sort = false);
    /// Takes a march as the server describes it: it comes, goes on or is over.
    void updateTroopMove(const Value& march);
    /// A field of a loaded tile by its name, else null.
    Value getValueByXYAndKey(std::uint32_t x, std::uint32_t y, std::string_view key) const;
    /// Forgets marches and loaded tiles.
    void reset();
    void setVisible(bool visible);

    WorldVO& worldVO() { return *worldVO_; }

    Ref<Container> UIContainer; ///< names and marks, above all tiles

protected:
    void leftStage() override;

private:
    void createBlocks();
    void createGesture();
    void showMarchesOnTheirWay();

    void onBegin();
    void onMove();
    void onEnd();
    void onTouch(Event& event);
    void select(Point point);
    void showTiles(const Value& data);
    void drawTiles();

    /// Tells the model where the camera is now.
    void cameraMoved();
    void changeBlocks();
    void sortTiles();
    void updateScouts();

    std::unique_ptr<WorldVO> worldVO_;
    Ref<Container> tiles_;
    std::vector<std::unique_ptr<GameScreenView>> blocks_;
    Ref<MarchLayers> marches_;
    Ref<MovieClip> scouts_;
    Ref<DragZoomTweenGes> gesture_;
    Ref<MapCoordinateBar> coordinates_;
    bool needsTiles_ = false; ///< other blocks are in sight than those that were asked for
    bool tilesChanged_ = false; ///< since they were drawn
    bool sorted_ = false;
};

} // namespace game
