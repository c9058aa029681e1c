/*
 * Keeps one arrow that is put where the line from the screen centre to the base leaves the free
 * part of the map. `refreshReturnArrow()` has to be called again after the map moves, since
 * nothing here listens for that. It takes the arrow off the stage when the base is in sight or the
 * map is not shown.
 */
#include "client/game/map/view/ReturnArrow.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/view/WorldView.h"
#include "client/gameData/RoleData.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

using W = WorldStaticData;

// What the HUD leaves free at the edges of the map, in layout pixels
constexpr int UI_PADDING_TOP = 133;
constexpr int UI_PADDING_BOTTOM = 213;

constexpr Point kCorner{540, 270}; ///< right of it and above are buttons

constexpr Point kTip{159, 35}; ///< in the picture
constexpr double kTextWidth = 150, kTextHeight = 30;

Ref<ReturnArrow>& instance()
{
    // The `Ref` is never destroyed, so no arrow is torn down during program exit.
    static auto& arrow = *new Ref<ReturnArrow>;
    return arrow;
}

} // namespace

ReturnArrow& ReturnArrow::getInstance()
{
    // A disposed arrow can't be used again, so the next call makes a new one.
    if (!instance() || instance()->disposed())
        instance() = make<ReturnArrow>();
    return *instance();
}

void ReturnArrow::made()
{
    setScale(App::getScaleX());
    // With the pivot at the tip, moving and turning the arrow leave its tip exactly on the
    // computed point.
    MapUIUtils::createImage("returnHomeArrow", this, LoadTexture::MAP)->setPivot(kTip.x, kTip.y);
    text_ = MapUIUtils::createTextField({}, this, kTextWidth, kTextHeight);
    text_->setPivot(kTextWidth, kTextHeight / 2);
    on(TouchEvent::kType, this, &ReturnArrow::onTouch);
}

void ReturnArrow::refreshReturnArrow()
{
    WorldView* map = Game::worldView();
    if (!map)
        return;
    if (!map->visible() || !map->stage())
        return removeFromParent();

    const int baseX = static_cast<int>(RoleData::x), baseY = static_cast<int>(RoleData::y);
    const Point base = map->localToGlobal(WorldVO::getTileXYByIndexXY(baseX, baseY));
    const double across = base.x - W::centerX, down = base.y - W::centerY;

    const bool withHud = MainUI::uiState == MainUI::UI_3;
    const double top = withHud ? static_cast<int>(UI_PADDING_TOP * App::getScaleX()) : 0;
    const double bottom = withHud ? static_cast<int>(UI_PADDING_BOTTOM * App::getScaleX()) : 0;
    // How much of the way to the base the screen shows
    const double part = std::min(W::centerX / std::abs(across), (W::centerY - (down < 0 ? top : bottom)) / std::abs(down));
    // With the centre at (320, 480), no HUD and a base 640 right and 240 down, part is min(320 /
    // 640, 480 / 240) = 0.5, and the tip goes to (640, 600). An offset of zero on one axis gives
    // infinity there, so the other axis decides.
    if (part >= 1)
        return removeFromParent();

    const double x = W::centerX + part * across, y = W::centerY + part * down;
    // In the corner with the buttons the arrow slides down to the corner's lower edge. Its angle
    // still comes from the true offset.
    const bool covers = x > kCorner.x * App::getScaleX() && y < kCorner.y * App::getScaleX();
    moveTo(x, covers ? kCorner.y * App::getScaleX() : y);
    const GridPoint center = map->worldVO().screenCenterIndex();
    // The distance is counted in tiles and cut to a whole number: 3 across and 4 down give 5.
    refresh(std::atan2(down, across), static_cast<int>(std::hypot(baseX - center.x, baseY - center.y)));
    if (!parent())
        Game::instance->UILayer2->add(this);
}

void ReturnArrow::refresh(double angle, int distance)
{
    setRotation(angle);
    // Pointing left would turn the text on its head, so it gets another half turn. That turn is
    // about its right end and would carry it past the tip; shifting it by its own width brings it
    // back over the arrow.
    const bool upsideDown = std::abs(angle) > std::numbers::pi / 2;
    text_->setRotation(upsideDown ? std::numbers::pi : 0);
    text_->setX(upsideDown ? -kTextWidth : 0);
    text_->setText($("{0} km", Utils::numFormat(distance)));
}

void ReturnArrow::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended);
    if (!touch || !touch->endedOn(this))
        return;
    Game::worldView()->moveToPosition(static_cast<int>(RoleData::x), static_cast<int>(RoleData::y));
    removeFromParent();
}

} // namespace game
