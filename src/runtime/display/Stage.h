#pragma once

#include "runtime/display/Container.h"
#include "runtime/display/Texture.h"
#include "runtime/display/Touch.h"

namespace rt {

/// Root of the display tree; its size is fixed for the run.
///
/// A listener for "touch" on it hears every finger. Around each touch event it also sends itself
/// "beforeTouch" and "afterTouch", a `TouchEvent` each with the same fingers: a press elsewhere takes the
/// focus from an input before it acts, and closes the keyboard after it has acted.
class Stage : public Container {
public:
    Stage(double width, double height);

    double stageWidth() const { return width_; }
    double stageHeight() const { return height_; }
    void setColor(std::uint32_t color) { color_ = color; }
    Rect localBounds() const override { return {0, 0, width_, height_}; }

    /// Input since the last frame; handed out as one event per object by `dispatchTouches`.
    void touchInput(int finger, TouchPhase phase, Point stage);
    void dispatchTouches();
    /// A scroller takes over: what lies below it and holds the finger gets a cancelled end.
    void claimTouch(int finger, DisplayObject* by);
    const std::vector<Touch>& touches() const { return touches_; }

    /// Draws the tree to the current GL target.
    void render();
    Bitmap screenshot();
    struct Stats {
        int drawCalls = 0;
        int quads = 0;
        std::size_t textureBytes = 0;
    };
    const Stats& stats() const { return stats_; }

private:
    double width_, height_;
    std::uint32_t color_ = 0;
    std::vector<Touch> touches_;
    std::vector<Touch> pending_;
    Stats stats_;
};

} // namespace rt
