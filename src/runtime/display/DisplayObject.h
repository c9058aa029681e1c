#pragma once

#include <optional>
#include <string>
#include <vector>

#include "runtime/core/Event.h"
#include "runtime/display/Filter.h"
#include "runtime/display/Geometry.h"

namespace rt {

class Container;
class Painter;
class Stage;

/// Anything that can stand in the display tree.
///
/// `width` and `height` are the size in the parent, scale included. What has a size of its own
/// (nine-slices, texts, controls) also has `resize` and `layoutWidth`, which its scale doesn't touch.
///
/// Events: "addedToStage" and "removedFromStage" reach every descendant on every entry and leaving. At the
/// latter the object is still in the tree.
class DisplayObject : public EventDispatcher {
public:
    double x() const { return x_; }
    double y() const { return y_; }
    void setX(double x);
    void setY(double y);
    void moveTo(double x, double y);

    double scaleX() const { return scaleX_; }
    double scaleY() const { return scaleY_; }
    void setScale(double scale) { setScale(scale, scale); }
    void setScale(double x, double y);
    double pivotX() const { return pivotX_; }
    double pivotY() const { return pivotY_; }
    void setPivot(double x, double y);
    double rotation() const { return rotation_; } ///< radians, clockwise
    void setRotation(double radians);

    double width() const;  ///< in the parent, scaled
    double height() const; ///< in the parent, scaled
    void scaleToWidth(double width);
    void scaleToHeight(double height);

    double alpha() const { return alpha_; }
    void setAlpha(double alpha);
    bool visible() const { return visible_; }
    void setVisible(bool visible);
    /// Off: neither this object nor anything below it takes touches.
    bool touchable() const { return touchable_; }
    void setTouchable(bool touchable);
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }
    /// Drawn without blending.
    void setOpaque(bool opaque);
    bool opaque() const { return opaque_; }

    Filter* filter() const { return filter_.get(); }
    void setFilter(Ref<Filter> filter);
    /// In the object's own coordinates. Nothing outside is drawn or touched.
    const std::optional<Rect>& clipRect() const { return clip_; }
    void setClipRect(std::optional<Rect> clip);

    /// Kept: clearing a layer only detaches this object and sends it "cleared".
    bool kept() const { return kept_; }
    void setKept(bool kept) { kept_ = kept; }

    Container* parent() const { return parent_; }
    void removeFromParent(bool dispose = false);
    Stage* stage() const; ///< null while off stage
    virtual Container* asContainer() { return nullptr; }
    bool isInside(const DisplayObject* ancestor) const; ///< also true for the object itself

    /// Own coordinates to the parent's.
    Matrix matrix() const
    {
        const double a = cos_ * scaleX_, b = sin_ * scaleX_, c = -sin_ * scaleY_, d = cos_ * scaleY_;
        return {a, b, c, d, x_ - pivotX_ * a - pivotY_ * c, y_ - pivotX_ * b - pivotY_ * d};
    }
    Matrix stageMatrix() const; ///< own coordinates to the stage's (or the topmost parent's)
    Point localToGlobal(Point p) const;
    Point globalToLocal(Point p) const;
    Rect bounds(const DisplayObject* space) const;
    /// What the object covers in its own coordinates.
    virtual Rect localBounds() const = 0;
    Rect clippedBounds() const; ///< what its clip leaves of that

    virtual void draw(Painter& painter) = 0;
    /// The topmost touchable object at a point in own coordinates, or null.
    virtual DisplayObject* hitTest(Point local);

protected:
    void onDispose() override;
    EventDispatcher* eventParent() const override;
    /// Run before the event "addedToStage" and after "removedFromStage". Whatever handlers move about
    /// meanwhile, each object hears of each entry and leaving once.
    virtual void enteredStage() {}
    virtual void leftStage() {}
    /// Tells glow textures above that something here looks different now.
    void changed();

private:
    friend class Container;
    friend class Painter;
    friend class Stage;
    enum class Presence : std::uint8_t { Off, On, Leaving };

    void enter();
    void leave();
    void tellLeft();
    void collectPresent(std::vector<Ref<DisplayObject>>& found);
    /// Its place or look in the parent is another now; what is below looks as before.
    void placeChanged();
    void updatePlain() { plain_ = visible_ && alpha_ == 1 && rotation_ == 0 && !clip_ && !filter_ && !opaque_; }

    Container* parent_ = nullptr;
    std::string name_;
    std::optional<Rect> clip_;
    double rotation_ = 0, sin_ = 0, cos_ = 1;
    std::uint32_t entries_ = 0;
    Presence presence_ = Presence::Off;
    bool touchable_ = true, kept_ = false, opaque_ = false;
    Ref<Filter> filter_;

    // Read for every object in every frame, so they lie together.
    std::uint32_t version_ = 0; ///< grows with every change at or below this object
    bool visible_ = true;
    bool plain_ = true; ///< nothing but place and scale to regard
    double x_ = 0, y_ = 0, scaleX_ = 1, scaleY_ = 1, pivotX_ = 0, pivotY_ = 0, alpha_ = 1;
};

} // namespace rt
