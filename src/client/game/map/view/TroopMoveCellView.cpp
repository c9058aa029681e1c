/*
 * Moves a march along a straight line and plays its walk. `reset()` takes a path and derives
 * place, velocity and direction from it; `render()` then advances the exact place every frame,
 * while `step()` changes the picture at its own pace. The container's position is a rounded copy
 * of `place_`, written only by `show()`, so rounding errors never add up. `made()` has to run
 * before the others, as it creates the clip they use.
 */
#include "client/game/map/view/TroopMoveCellView.h"

#include <cmath>
#include <numbers>

#include "client/App.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/view/TroopMoveSprite.h"
#include "client/game/map/vo/MapTexture.h"
#include "client/game/map/vo/WorldStaticData.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "protocol/Map.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextField.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr double kNominalRate = 30;
constexpr double kStray = 1; ///< pixels that a march may get away from its picture between two steps
constexpr double kPlateWidth = 300, kPlateHeight = 31, kPlateY = -80;

/// The pictures of a direction, and the point in them where the march stands. By eighths of a turn from east.
struct Direction {
    int number;
    Point anchor;
};
// The rows follow the angle as it grows, which is clockwise on a screen whose y points down; the
// picture numbers start elsewhere in the circle.
constexpr Direction kDirections[] = {{6, {100, 88}}, {7, {104, 80}}, {8, {82, 70}}, {1, {50, 80}},
                                     {2, {54, 88}},  {3, {59, 53}},  {4, {82, 42}}, {5, {110, 53}}};

int directionOf(double angle)
{
    double degrees = angle * 180 / std::numbers::pi;
    if (degrees < 0)
        degrees += 360;
    // Adding half a sector centres each direction on its angle: -45 degrees becomes 315, and 337.5
    // / 45 gives row 7. At 350 degrees the result is 8, which the remainder turns back into 0,
    // east.
    return static_cast<int>((degrees + 22.5) / 45) % 8;
}

} // namespace

void TroopMoveCellView::made()
{
    Container::made();
    const auto body = addNew<Container>();
    body->setScale(WorldStaticData::scale);
    troops_ = body->addNew<MovieClip>(std::vector<Ref<Texture>>{}, TroopMoveSprite::STEPS);
    troops_->pause(); // it goes on by `step`
    troops_->on("touch", this, &TroopMoveCellView::onTouch);

    // Made with width 0, the field still serves to measure the name; only after that does it get
    // its full width. The plate follows the measured width, up to 300.
    const auto name = make<TextField>(0, kPlateHeight, roleName_, TextFormat{.size = 18});
    const auto plate = make<NineSlice>(LoadTexture::getTexture("troopMoveInfoBg", LoadTexture::MAP), Rect{17, 10, 242, 11});
    const double width = std::min(name->width(), kPlateWidth);
    name->resize(kPlateWidth, kPlateHeight);
    name->setFormat({.size = 18, .align = Align::Center});
    name->setVAlign(VAlign::Middle);
    name->moveTo(-kPlateWidth / 2, kPlateY);
    plate->resize(width + 20, kPlateHeight + 10);
    plate->moveTo(-width / 2 - 10, kPlateY - 5);
    plate->setTouchable(false);
    body->add(plate);
    body->add(name);
}

void TroopMoveCellView::face(double angle)
{
    const int direction = directionOf(angle);
    const Direction& look = kDirections[direction];
    // The negative anchor puts the point where the troops stand on the origin of the view, so the
    // march doesn't jump when its direction changes.
    troops_->moveTo(-look.anchor.x, -look.anchor.y);
    troops_->setFrames(MapTexture::frames("armyAni_" + std::to_string(look.number)));
    troops_->setCurrentFrame(0);
}

void TroopMoveCellView::reset(const StartFinishPoint& path)
{
    // The initial `finishPersent_` of -1 matches no real share of a way, so the first path is
    // taken. Later, an unchanged path returns here and doesn't set the walk back.
    if (path.finishPersent() == finishPersent_ && path.startPoint() == start_ && path.finishPoint() == finish_)
        return;
    uid_ = path.uid();
    start_ = path.startPoint();
    finish_ = path.finishPoint();
    finishPersent_ = path.finishPersent();
    // From x = 100 to x = 300 with a share of 0.25, the march stands at 150.
    place_ = {start_.x + finishPersent_ * (finish_.x - start_.x), start_.y + finishPersent_ * (finish_.y - start_.y)};
    show();
    const double frames = path.remainSecond() * kNominalRate;
    // With 150 pixels and 10 seconds left, that is 300 frames at 0.5 pixels each. No time left
    // means no velocity, which also avoids dividing by zero.
    velocity_ = frames > 0 ? Point{(finish_.x - place_.x) / frames, (finish_.y - place_.y) / frames} : Point{};
    face(path.angle());
}

void TroopMoveCellView::show() { moveTo(std::round(place_.x), std::round(place_.y)); }

void TroopMoveCellView::step()
{
    show();
    if (troops_->numFrames() > 1)
        troops_->setCurrentFrame((troops_->currentFrame() + 1) % troops_->numFrames());
}

bool TroopMoveCellView::render(double framesPerSecond)
{
    if (std::abs(place_.x - finish_.x) <= MAX_SPACE && std::abs(place_.y - finish_.y) <= MAX_SPACE)
        return true;
    // At 60 frames a second each step is halved, at 15 it is doubled, so the speed on screen stays
    // the same. Without a measured rate the march waits.
    const double factor = framesPerSecond > 0 ? kNominalRate / framesPerSecond : 0;
    const Point next{place_.x + velocity_.x * factor, place_.y + velocity_.y * factor};
    // A long step must not lead past the end.
    const bool passed = (finish_.x - next.x) * velocity_.x + (finish_.y - next.y) * velocity_.y < 0;
    // A negative product means that the end now lies behind: with 8 pixels left and a step of 10,
    // it is -2 * 10. The march is then put on the end, and the next call reports the arrival.
    place_ = passed ? finish_ : next;
    // Fast marches are redrawn as soon as they are a pixel off; slower ones wait for `step()`, so
    // that they move together with their feet.
    if (std::abs(place_.x - x()) >= kStray || std::abs(place_.y - y()) >= kStray)
        show();
    return false;
}

void TroopMoveCellView::leftStage()
{
    Container::leftStage();
    troops_->stop();
}

void TroopMoveCellView::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(troops_, TouchPhase::Ended);
    // A finger that moved farther than the scaled offset was dragging the map, so it doesn't count
    // as a tap.
    if (!touch || !touch->endedOn(troops_) ||
        std::hypot(touch->stage.x - touch->beganStage.x, touch->stage.y - touch->beganStage.y) >
            App::TOUCH_OFFSET * App::getScaleX())
        return;
    // The window opens right after the request is sent, without waiting for the reply.
    Conn::send(Protocol::C_SEE_TENT_ARMY, {{"mid", uid_}});
    MapUIManager::getInstance().showSeeTroopsUI();
}

} // namespace game
