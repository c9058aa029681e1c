#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/game/map/UI/TilePanel.h"

namespace game {

/// The pop-up of a tile whose details come from the server. It asks for them as it is shown.
///
/// What a player can do there depends on who holds the tile: `showActions` puts up the buttons for it.
class BaseMapPanel : public TilePanel {
public:
    using TilePanel::TilePanel;

    int id = 0; ///< of what stands on the tile, for the request

protected:
    struct Action {
        const char* label; ///< a text's key
        int color;         ///< of `DisplayUtil`
        std::function<void()> run;
        bool wide = false; ///< fills its row
    };

    void initialize() override;
    /// The server's details of a tile.
    virtual void showDetails(const Value&) {}
    virtual void initShareButton();

    /// Puts up rows of buttons in place of the last ones.
    void showActions(double y, const std::vector<std::vector<Action>>& rows);
    /// Goes on at once, or asks first while the player's shield runs: it would end.
    void askIfProtected(std::function<void()> go);
    /// The holder of a tile, a `PlayerType`, by the server's details.
    static int ownerOf(const Value& details);
    /// The march that stands on a tile.
    static Value marchAt(const Value& x, const Value& y);

    Ref<Container> m_shareButtonContainer;

private:
    void sharePosition();

    Ref<Container> actions_;
};

} // namespace game
