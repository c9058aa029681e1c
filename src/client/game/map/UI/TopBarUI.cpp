/*
 * Places the tool buttons over the world map in two arrangements, one for the normal map and one
 * for the full-screen map. made() creates the pictures and buttons, and layOut() then merely
 * moves, shows or hides them according to isZoom_. The zoom button is the exception, as
 * makeToggle() replaces it at a switch. The other buttons move the camera home, show a screen
 * through the navigation manager or open a pop-up.
 */
#include "client/game/map/UI/TopBarUI.h"

#include "client/App.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/UI/BookMarkUI.h"
#include "client/game/map/UI/March.h"
#include "client/game/map/UI/SearchUI.h"
#include "client/game/map/UI/ThumbMap.h"
#include "client/game/map/view/WorldView.h"
#include "client/gameData/RoleData.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr const char* kZoomOut = "newMap/new_mapZoomOut";
constexpr const char* kZoomIn = "newMap/new_mapZoomIn";
constexpr Rect kBlackBarGrid{8, 7, 98, 5};

} // namespace

TopBarUI::TopBarUI() { setScale(App::getScaleX()); }

void TopBarUI::made()
{
    line_ = MapUIUtils::createImage("newMap/new_mapMainUIBottomLine", this);
    line_->moveTo(95, 104);
    zoomBg_ = Utils::createScale9Image("black-bar", this, LoadTexture::COMMON, kBlackBarGrid);
    zoomBg_->resize(632, 85);
    zoomBg_->moveTo(5, 5);
    rechargeBg_ = MapUIUtils::createImage("newMainUI/new_rechargeButtonBg", this);
    rechargeBg_->moveTo(548, 5);
    // These are decoration and must not catch taps.
    for (DisplayObject* picture :
         {static_cast<DisplayObject*>(line_), static_cast<DisplayObject*>(zoomBg_), static_cast<DisplayObject*>(rechargeBg_)})
        picture->setTouchable(false);

    const auto button = [this](const char* up, const char* down, void (TopBarUI::*action)(),
                               const char* atlas = LoadTexture::MAP) {
        return MapUIUtils::createButtonBySkinLink(up, down, {this, action}, this, {}, atlas);
    };
    homeBtn_ = button("newMap/new_mapFindHome", "newMap/new_mapFindHome", &TopBarUI::goHome, LoadTexture::COMMON);
    markBtn_ = button("markBtn", "mark-clickBtn", &TopBarUI::openBookmarks);
    searchBtn_ = button("searchBtn", "search-clickBtn", &TopBarUI::openSearch);
    thumbMapBtn_ = button("thumbMapBtn", "thumbMapBtnClick", &TopBarUI::openThumbMap);
    // Kept in a local, since its place is the same in both arrangements and layOut() needn't reach
    // it.
    const auto marches = button("march", "marchClick", &TopBarUI::openMarches);
    marches->setName("marches");
    marches->moveTo(568, 164);
    homeBtn_->setName("home");
    markBtn_->setName("bookmarks");
    searchBtn_->setName("search");
    thumbMapBtn_->setName("thumbMap");
    makeToggle(true);
    layOut();
}

void TopBarUI::layOut()
{
    line_->setVisible(!isZoom_);
    rechargeBg_->setVisible(!isZoom_);
    zoomBg_->setVisible(isZoom_);
    // Only the four buttons that change places are moved here; the positions are absolute, so
    // repeated calls do no harm.
    if (isZoom_) {
        homeBtn_->moveTo(22, 8);
        thumbMapBtn_->moveTo(170, 20);
        markBtn_->moveTo(272, 18);
        searchBtn_->moveTo(374, 18);
    } else {
        homeBtn_->moveTo(14, 14);
        thumbMapBtn_->moveTo(160, 20);
        markBtn_->moveTo(180, 88);
        searchBtn_->moveTo(298, 89);
    }
}

void TopBarUI::makeToggle(bool showsZoomOut)
{
    // The skins are given when the button is made, so a switch takes a new one. The old one has to
    // go first or it would stay underneath; on the first call there is none.
    if (zoomBtn_)
        zoomBtn_->removeFromParent(true);
    zoomBtn_ = MapUIUtils::createButtonBySkinLink(showsZoomOut ? kZoomOut : kZoomIn, showsZoomOut ? kZoomIn : kZoomOut,
                                                  {this, &TopBarUI::toggleZoom}, this, {}, LoadTexture::COMMON);
    zoomBtn_->setName("zoom");
    zoomBtn_->moveTo(568, 14);
}

void TopBarUI::setToNotZoom()
{
    // Changes the bar alone. MainUI::setUI calls this method, so calling back from here would go
    // round in circles.
    isZoom_ = false;
    makeToggle(true);
    layOut();
}

void TopBarUI::toggleZoom()
{
    // The new state is worked out before setUI() and stored after it, because setUI() can come
    // back through setToNotZoom() and clear isZoom_ in between.
    const bool zooms = !isZoom_;
    Game::instance->mainUI->setUI(zooms ? MainUI::UI_4 : MainUI::UI_3);
    isZoom_ = zooms;
    makeToggle(zooms);
    layOut();
}

void TopBarUI::goHome() { Game::worldView()->moveToPosition(static_cast<int>(RoleData::x), static_cast<int>(RoleData::y)); }

void TopBarUI::openBookmarks()
{
    SceneManager::getInstance().navManager->showScreen(screen<BookMarkUI>(), {{"complete", NavManager::closeNav}});
    // The same mode that toggleZoom() sets on leaving the full-screen map, so the HUD is back when
    // the screen opens.
    Game::instance->mainUI->setUI(MainUI::UI_3);
}

void TopBarUI::openMarches()
{
    SceneManager::getInstance().navManager->showScreen(screen<March>(), {{"complete", NavManager::closeNav}});
    // Leaves the full-screen map, as openBookmarks() does.
    Game::instance->mainUI->setUI(MainUI::UI_3);
}

void TopBarUI::openSearch() { PopUpManager::addPopUp(make<SearchUI>()); }
void TopBarUI::openThumbMap() { PopUpManager::addPopUp(make<ThumbMap>(), true, false); }

} // namespace game
