#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace rt {
class NineSlice;
}

namespace game {

/// The tools over the world map. They also lead to the map without a HUD, and back.
class TopBarUI : public Container {
public:
    TopBarUI();

    /// Leaves the full-screen map as far as the bar goes. `MainUI::setUI` calls it.
    void setToNotZoom();

protected:
    void made() override;

private:
    void layOut();
    void makeToggle(bool showsZoomOut);
    void goHome();
    void openBookmarks();
    void openSearch();
    void openThumbMap();
    void openMarches();
    void toggleZoom();

    bool isZoom_ = false;
    Ref<Image> line_, rechargeBg_;
    Ref<NineSlice> zoomBg_;
    Ref<Button> homeBtn_, markBtn_, searchBtn_, thumbMapBtn_, zoomBtn_;
};

} // namespace game
