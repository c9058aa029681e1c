#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "client/Using.h"
#include "runtime/display/Touch.h"

namespace game {

/// Moves and zooms a scene that is larger than the screen: a finger drags it, a released drag glides on,
/// two fingers zoom it about the point between them. What is a tap is the owner's affair.
class DragZoomTweenGes : public Object {
public:
    using Call = std::function<void()>;

    /// `isBigger`: the target always covers the drag rectangle; otherwise it stays inside.
    /// `onEnd` comes when a glide has come to rest, which every finger that lifts begins.
    DragZoomTweenGes(DisplayObject* target, bool isBigger, Call onMove = {}, Call onBegin = {}, Call onEnd = {});

    int vx = 0, vy = 0; ///< of the glide, in pixels a frame

    /// The rectangle lies in the target's parent; the target's size is the one without its scale.
    /// To be given before the scales, which it limits.
    void setDragRectangle(const Rect& dragRect, double targetWidth, double targetHeight);
    double minScale() const { return minScale_.value_or(0); }
    void setMinScale(double scale);
    double maxScale() const { return maxScale_.value_or(0); }
    void setMaxScale(double scale);
    /// Off: touches are not heard. A glide that runs goes on.
    bool enabled() const { return enabled_; }
    void setEnabled(bool enabled);

protected:
    void made() override;
    void onDispose() override;

private:
    enum class Step { None, Sample, Glide };

    void onTouch(Event& event);
    void checkGestures(const Touch& touch);
    void checkGesturesByTouches(const std::vector<const Touch*>& touches);
    void zoom(const Touch& one, const Touch& other);
    void eachFrame(Step step);
    void sample();
    void glide();
    void stop();
    void clamp();
    void moveTarget(double x, double y);

    Weak<DisplayObject> target_;
    bool isBigger_;
    Call onMove_, onBegin_, onEnd_;
    bool enabled_ = true;
    Step step_ = Step::None;
    bool isDrag_ = false;
    bool isZoom_ = false;
    int oldX_ = 0, oldY_ = 0; ///< where the target was in the last frame
    std::optional<Rect> dragRect_;
    double targetWidth_ = 0, targetHeight_ = 0;
    double rectScale_ = 0; ///< at which the target just fits the rectangle
    std::optional<double> minScale_, maxScale_;
};

} // namespace game
