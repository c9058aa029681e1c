/*
 * Sets and clears filters on display objects, and runs one timed brightness flash whose state sits
 * in a single shared slot. addFilter() fills the slot, the tween's updates call step(), and
 * completion empties it again.
 */
#include "client/utils/ColorUtil.h"

#include "runtime/core/Tween.h"
#include "runtime/display/DisplayObject.h"

namespace game {
namespace {

constexpr double kFlashSeconds = 0.4;
constexpr double kLevelStep = 0.001;
constexpr double kHighest = 0.015;

/// The one flash of the game. It is over when its target has ended.
struct Flash {
    Weak<DisplayObject> target;
    Ref<Tween> tween;
    Ref<ColorMatrixFilter> filter;
    double level = 0;
    bool falling = false;

    // The target is tested first because an emptied slot has no tween to ask.
    bool running() const { return target && tween->running(); }
    void step()
    {
        // The level moves per update, not per elapsed time: it climbs by 0.001 to about 0.015,
        // restarts at 0 and falls to about -0.015, after which updates change nothing.
        level += falling ? -kLevelStep : kLevelStep;
        if (level < -kHighest)
            return;
        if (level > kHighest) {
            level = 0;
            falling = true;
        }
        filter->adjustBrightness(level);
        Filter::changed();
    }
};

Flash& flash()
{
    static Flash& running = *new Flash;
    return running;
}

} // namespace

bool ColorUtil::addFilter(DisplayObject* target, std::function<void()> callback)
{
    if (!target || target->disposed() || flash().running())
        return false;
    flash() = {target, Tween::to(target, kFlashSeconds), make<ColorMatrixFilter>()};
    target->setFilter(flash().filter);
    Tween::Setup(flash().tween).onUpdate([] { flash().step(); }).onComplete([target, callback = std::move(callback)] {
        // The slot and the filter are cleared before the callback, so the callback can start
        // another flash or set a filter that stays.
        flash() = {};
        target->setFilter(nullptr);
        if (callback)
            callback();
    });
    return true;
}

void ColorUtil::addColorRing(DisplayObject* target, std::uint32_t color, double alpha, double blur, double resolution)
{
    target->setFilter(make<GlowFilter>(color, alpha, blur, resolution));
}

void ColorUtil::addGrayFilter(DisplayObject* target) { target->setFilter(ColorMatrixFilter::grey()); }

void ColorUtil::removeGrayFilter(DisplayObject* target) { target->setFilter(nullptr); }

} // namespace game
