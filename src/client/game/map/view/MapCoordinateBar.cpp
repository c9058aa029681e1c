/*
 * Shows tile coordinates in a scaled bar that lets touches through. The text and the visibility
 * are independent: `setCoord()` works on a hidden bar too.
 */
#include "client/game/map/view/MapCoordinateBar.h"

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kWidth = 190, kHeight = 31;
constexpr double kGap = 10; ///< to the HUD below, in stage pixels

} // namespace

MapCoordinateBar::MapCoordinateBar()
{
    setScale(App::getScaleX());
    setTouchable(false);
    Utils::createScale9Image("coordinateBg", this, LoadTexture::MAP, Component::coordinateBg)->resize(kWidth, kHeight);
    text_ = MapUIUtils::createTextField({}, this, kWidth, kHeight, {.size = 22, .color = Utils::TEXT_COLOR});
}

void MapCoordinateBar::setCoord(GridPoint tile) { text_->setText($("X: {0}, Y: {1}", tile.x, tile.y)); }

void MapCoordinateBar::show()
{
    // A `y` of 0 stands for "not placed yet", so the place is worked out at the first `show()` and
    // kept afterwards. On a stage 640 wide at scale 1, x is (640 - 190) >> 1 = 225.
    if (y() == 0)
        moveTo(static_cast<int>(App::STAGE_WIDTH - kWidth * scaleX()) >> 1, MainUI::getQuestBarTop() - kGap - kHeight * scaleY());
    Game::instance->UILayer->add(this);
}

void MapCoordinateBar::hide() { removeFromParent(); }

} // namespace game
