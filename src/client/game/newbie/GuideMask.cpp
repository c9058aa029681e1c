/*
 * Covers the stage with four black quads around a hole, so that taps reach the game only there.
 * With a place the quads are fully transparent and a frame marks the hole; without one the first
 * quad dims the whole stage.
 */
#include "client/game/newbie/GuideMask.h"

#include <algorithm>

#include "client/App.h"
#include "client/textures/LoadTexture.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kDim = 0x88 / 255.0, kMargin = 6;
constexpr Rect kFrameMiddle{15, 15, 34, 34};

void cover(Quad& blocker, double left, double top, double right, double bottom)
{
    blocker.setVisible(right > left && bottom > top);
    blocker.moveTo(left, top);
    blocker.resize(right - left, bottom - top);
}

} // namespace

void GuideMask::made()
{
    Container::made();
    for (Ref<Quad>& blocker : blockers_)
        blocker = addNew<Quad>(1, 1, 0x000000);
    frame_ = addNew<NineSlice>(LoadTexture::getTexture("rect", LoadTexture::GUIDE), kFrameMiddle);
    frame_->setTouchable(false);
    frame_->setScale(App::getScaleX()); // its line, not its place
    refresh({});
}

void GuideMask::refresh(const Rect& place)
{
    const double width = App::STAGE_WIDTH, height = App::STAGE_HEIGHT;
    const bool all = !(place.width > 0 && place.height > 0);
    for (const Ref<Quad>& blocker : blockers_)
        blocker->setAlpha(all ? kDim : 0);
    frame_->setVisible(!all);
    // Clamping keeps the quads on the stage even if the place reaches beyond it.
    const double left = std::clamp(place.x, 0.0, width), right = std::clamp(place.x + place.width, 0.0, width);
    const double top = std::clamp(place.y, 0.0, height), bottom = std::clamp(place.y + place.height, 0.0, height);
    // On a stage of 600 by 800 with {100, 200, 50, 40}, the quads cover y 0 to 200, x 0 to 100 and
    // x 150 to 600 beside the hole, and y 240 to 800.
    cover(*blockers_[0], 0, 0, width, all ? height : top);
    cover(*blockers_[1], 0, top, left, all ? top : bottom);
    cover(*blockers_[2], right, top, width, all ? top : bottom);
    cover(*blockers_[3], 0, bottom, width, all ? bottom : height);
    frame_->moveTo(place.x - kMargin, place.y - kMargin);
    // The frame's scale enlarges its size too, so it is divided out: at scale 2, a place 50 wide
    // needs (50 + 12) / 2 = 31.
    frame_->resize((place.width + 2 * kMargin) / frame_->scaleX(), (place.height + 2 * kMargin) / frame_->scaleY());
}

} // namespace game
