/*
 * Reports a tap and answers it with a short hop.
 */
#include "client/game/moveBuilding/MBuildingView.h"

#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kHop = 5;
constexpr double kHopSeconds = 0.1;

} // namespace

MBuildingView::MBuildingView(BaseBuilding* building) : BuildingView(building) {}
void MBuildingView::accurateTouchEvent()
{
    sendClick();
    if (tween_ && tween_->running())
        return;
    const auto hop = [this](double from, double to) {
        return Tween::to(this, kHopSeconds).value(from, to, [this](double y) { setY(y); }).ease(Ease::Out);
    };
    // Goes from 0 to -5, and the end of that tween starts the way back; each half takes 0.1
    // seconds.
    tween_ = hop(0, -kHop).onComplete([this, hop] { tween_ = hop(-kHop, 0); });
}

} // namespace game
