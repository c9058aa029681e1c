#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

class EditBookMarkVo;
struct ScreenClass;
class TopBarUI;
class WorldTileVO;

/// Opens everything that one can do on the world map.
class MapUIManager {
public:
    static MapUIManager& getInstance();
    /// The picture file of a boss; empty for every other kind of tile.
    static std::string getBossImg(int tileType);

    /// The map's tools, null before the first visit.
    TopBarUI* topBar() const;
    void addTopBarToStage();
    void removeTopBarFromState();

    /// Opens the pop-up of a tile that was tapped.
    void popTouchCellPanel(const WorldTileVO& data);

    /// Lets the player choose who marches; at the end it leads back to the screen `back`, or closes all.
    /// `data` is null for a plain march to the selected tile, otherwise
    /// to start a rally `{armyState: 6, time, isBoss}`, with the minutes until it sets out,
    /// to join one `{armyState: 7, username, troopSize}`, or to reinforce a base `{armyState: 8, username, troopSize}`;
    /// with `x` and `y` of that player's base, the time of the march is shown.
    void showArmyUI(int tileType = 0, const Value& data = {}, int tileLevel = 0, const std::string& back = {});
    /// Goes on at once, or asks first when that would cost the player his shield.
    void askIfProtected(std::function<void()> go);
    /// On the map: leaves the full-screen map, for a screen to come.
    void showMapUI();
    void showScoutUI(const WorldTileVO& vo);
    /// Shows the troops that were asked for, as soon as the answer is there.
    void showSeeTroopsUI();
    void showEditBookMarkByBookMarkVo(const EditBookMarkVo& vo);
    /// `sendStr` is the player's user name, `mailToName` the display name.
    void showProfileByUserPostIDAndMailToName(const std::string& sendStr, const std::string& mailToName,
                                              const std::string& backName = {});

    MapUIManager(const MapUIManager&) = delete;

private:
    MapUIManager();
    ~MapUIManager();

    void showDispatch(const ScreenClass& cls, const Value& properties, const std::string& back);

    Ref<TopBarUI> topBar_;
};

} // namespace game
