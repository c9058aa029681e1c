#pragma once

#include "client/game/map/UI/TilePanel.h"

namespace game {

/// A pop-up that tells no more of its tile than the map knows: where it is and whose.
class BasetTilePopup : public TilePanel {
public:
    using TilePanel::TilePanel;

protected:
    void initialize() override;
    void initBg(int h = HEIGHT) override;

    Ref<TextField> _coordinateTxt;
};

} // namespace game
