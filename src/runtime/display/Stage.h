#pragma once

#include <memory>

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
    void setColor(std::uint32_t color);
    Rect localBounds() const override { return {0, 0, width_, height_}; }
    DisplayObject* hitTest(Point local) override;

    /// Input since the last frame; handed out as one event per object by `dispatchTouches`.
    /// A cancelled end is no tap, wherever it happens.
    void touchInput(int finger, TouchPhase phase, Point stage, bool cancelled = false);
    void dispatchTouches();
    /// A scroller takes over: what lies below it and holds the finger gets a cancelled end.
    void claimTouch(int finger, DisplayObject* by);
    const std::vector<Touch>& touches() const { return touches_; }

    /// Draws the tree to the current GL target, and that of another stage above it. Where the target still
    /// holds what was rendered last, only the changes are drawn. Returns the boxes that were drawn, in whole pixels of the
    /// target.
    std::vector<Rect> render(Stage* above = nullptr, bool keepsPicture = false);
    /// Whether the tree looks different from what was last rendered.
    bool needsRender() const;
    struct Stats {
        int drawCalls = 0;
        int quads = 0;
        std::size_t textureBytes = 0;
    };
    const Stats& stats() const { return stats_; }

protected:
    void onDispose() override;

private:
    Touch* touchOf(int finger);
    bool takeInput(const Touch& input);
    void handOut(const std::vector<Touch>& inputs, DisplayObject* hoveredBefore);
    void tellStage(const char* type, TouchEvent event);
    std::uint64_t look() const;

    double width_, height_;
    std::uint32_t color_ = 0;
    std::vector<Touch> touches_;
    std::vector<Touch> pending_;
    Weak<DisplayObject> hovered_;
    std::unique_ptr<Painter> painter_;
    std::uint64_t rendered_ = 0;
    Stats stats_;
};

} // namespace rt
