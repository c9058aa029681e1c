#pragma once

#include <limits>
#include <string>
#include <vector>

#include "runtime/display/Container.h"

namespace rt {

/// Base of the control toolkit: a container with a layout size.
///
/// The first time that it enters the stage it is styled (see `Styles`), then `initialize()` builds its
/// content. A change of anything that matters for the layout calls `invalidate()`; `layout()` then runs
/// once, before the next frame or when somebody asks for a size or calls `validate()`.
class Control : public Container {
public:
    /// Explicit layout size. NaN in a direction means the natural one.
    virtual void resize(double width, double height);
    void setLayoutWidth(double width) { resize(width, explicitHeight_); }
    void setLayoutHeight(double height) { resize(explicitWidth_, height); }
    double layoutWidth() const;  ///< up to date, own scale left out
    double layoutHeight() const;
    void setMinSize(double width, double height);
    void setMaxSize(double width, double height);
    /// The touch area is at least this large, around the control's middle.
    void setMinTouchSize(double width, double height);

    bool enabled() const { return enabled_; }
    virtual void setEnabled(bool enabled);

    void addStyleName(std::string name);
    bool hasStyleName(std::string_view name) const;
    const std::vector<std::string>& styleNames() const { return styleNames_; }

    bool initialized() const { return initialized_; }
    void validate() const;
    void invalidate();

    /// Off: a layout leaves this control out.
    bool includeInLayout() const { return includeInLayout_; }
    void setIncludeInLayout(bool include);

    Rect localBounds() const override;
    DisplayObject* hitTest(Point local) override;

    static constexpr double kNatural = std::numeric_limits<double>::quiet_NaN();

protected:
    /// Builds the content, once.
    virtual void initialize() {}
    /// Places the content and reports the size by `setActualSize`.
    virtual void layout();
    void setActualSize(double width, double height); ///< minimum and maximum applied; event "resize" on a change
    double explicitWidth() const { return explicitWidth_; }   ///< NaN when natural
    double explicitHeight() const { return explicitHeight_; }

    void enteredStage() override;

private:
    double explicitWidth_ = kNatural, explicitHeight_ = kNatural;
    double minWidth_ = 0, minHeight_ = 0;
    double maxWidth_ = std::numeric_limits<double>::infinity(), maxHeight_ = std::numeric_limits<double>::infinity();
    double minTouchWidth_ = 0, minTouchHeight_ = 0;
    mutable double width_ = 0, height_ = 0;
    mutable bool invalid_ = true;
    mutable bool validating_ = false;
    bool enabled_ = true, initialized_ = false, includeInLayout_ = true;
    std::vector<std::string> styleNames_;
};

} // namespace rt
