#pragma once

#include <limits>
#include <string>
#include <vector>

#include "runtime/display/Container.h"

namespace rt {

struct Padding {
    double left = 0, top = 0, right = 0, bottom = 0;
};

/// Base of the control toolkit: a container with a layout size.
///
/// The first time that it enters the stage it is styled (see `Styles`), then `initialize()` builds its
/// content. A change of anything that matters for the layout calls `invalidate()`; `layout()` then runs
/// once, before the next frame or when somebody asks for a size or calls `validate()`. When a control
/// changes its size, the control around it is laid out again.
class Control : public Container {
public:
    /// Explicit layout size, stronger than minimum and maximum. NaN in a direction means the natural one.
    virtual void resize(double width, double height);
    void setLayoutWidth(double width) { resize(width, explicitHeight_); }
    void setLayoutHeight(double height) { resize(explicitWidth_, height); }
    double layoutWidth() const; ///< up to date, own scale left out
    double layoutHeight() const;
    void setMinSize(double width, double height);
    void setMaxSize(double width, double height);
    /// The touch area is at least this large, around the control's middle.
    void setMinTouchSize(double width, double height);

    bool enabled() const { return enabled_; }
    /// Disabled, the control still covers what lies below it, and nothing in it takes touches.
    virtual void setEnabled(bool enabled);

    /// Looks are chosen by name as the control first enters the stage; a name added later acts at once.
    void addStyleName(std::string name);
    bool hasStyleName(std::string_view name) const;
    const std::vector<std::string>& styleNames() const { return styleNames_; }

    bool initialized() const { return initialized_; }
    /// Lays out what has changed, here and below.
    void validate() const;
    void invalidate();

    /// Off: a layout leaves this control out.
    bool includeInLayout() const { return includeInLayout_; }
    void setIncludeInLayout(bool include);
    /// Distances to the edges of a parent with an anchor layout. A NaN edge is free.
    void setAnchor(const Padding& edges);
    const Padding* anchor() const { return anchored_ ? &anchor_ : nullptr; }

    Rect localBounds() const override;
    void draw(Painter& painter) override;
    DisplayObject* hitTest(Point local) override;

    /// Whether this finger moves something of this control; scrollers around it then leave it alone.
    virtual bool holdsTouch(int) const { return false; }

    static constexpr double kNatural = std::numeric_limits<double>::quiet_NaN();

protected:
    /// Builds the content, once.
    virtual void initialize() {}
    /// Places the content and reports the size by `setActualSize`.
    virtual void layout();
    /// The size to take when the content needs this much: explicit size, minimum and maximum applied.
    Point sizeFor(double naturalWidth, double naturalHeight) const;
    void setActualSize(double width, double height);        ///< minimum and maximum applied; event "resize" on a change
    double explicitWidth() const { return explicitWidth_; } ///< NaN when natural
    double explicitHeight() const { return explicitHeight_; }
    double maxWidth() const { return maxWidth_; }
    /// A control below, with none between, has another size now. Not called from inside `layout()`.
    virtual void childResized(Control& child);
    Rect touchArea() const;

    void enteredStage() override;

private:
    void markAbove();
    static void validateBelow(const Container& container);

    double explicitWidth_ = kNatural, explicitHeight_ = kNatural;
    double minWidth_ = 0, minHeight_ = 0;
    double maxWidth_ = std::numeric_limits<double>::infinity(), maxHeight_ = std::numeric_limits<double>::infinity();
    double minTouchWidth_ = 0, minTouchHeight_ = 0;
    double width_ = 0, height_ = 0;
    bool invalid_ = true, invalidBelow_ = true, validating_ = false, layingOut_ = false;
    bool enabled_ = true, initialized_ = false, includeInLayout_ = true, anchored_ = false;
    Padding anchor_;
    std::vector<std::string> styleNames_;
};

} // namespace rt
