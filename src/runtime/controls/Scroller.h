#pragma once

#include "runtime/controls/Layout.h"

namespace rt {

enum class ScrollPolicy { Auto, On, Off };

/// A window onto content larger than itself, dragged with inertia and elastic edges.
/// Once it takes a finger over, what lies below hears a cancelled end. Events: "scroll", "scrollComplete".
class Scroller : public Control {
public:
    void setScrollPolicy(ScrollPolicy horizontal, ScrollPolicy vertical);
    void setElastic(bool elastic) { elastic_ = elastic; }
    void setClipContent(bool clip);
    void setShowScrollBars(bool show);
    /// Scrolls by whole pages of its own size and comes to rest on one.
    void setSnapToPages(bool snap) { snapToPages_ = snap; }

    Point scrollPosition() const { return position_; }
    void setScrollPosition(Point position); ///< kept within the edges
    Point maxScrollPosition() const;
    void scrollTo(Point position, double seconds);
    void stopScrolling();
    bool isScrolling() const { return dragging_ || gliding_; }
    /// Whether the end of the content is in view.
    bool atEnd() const;

    void setBackground(Ref<DisplayObject> skin);
    void setPadding(const Padding& padding);
    const Padding& padding() const { return padding_; }

protected:
    void made() override;
    void layout() override;
    void onDispose() override;
    /// The part that moves.
    Container& viewport() { return *viewport_; }
    /// Lays the content out for this width and height; returns its full size.
    virtual Point layoutContent(double width, double height) = 0;
    /// The view moved over the content.
    virtual void viewMoved() {}

private:
    void onTouch(Event& event);
    void onFrame(double seconds);
    void moveContent();

    Ref<Container> frame_; ///< clips the viewport
    Ref<Container> viewport_;
    Ref<DisplayObject> background_;
    Ref<DisplayObject> horizontalBar_, verticalBar_;
    ScrollPolicy horizontal_ = ScrollPolicy::Auto, vertical_ = ScrollPolicy::Auto;
    Padding padding_;
    Point position_, velocity_, contentSize_, glideTarget_;
    int finger_ = -1;
    bool elastic_ = true, clip_ = true, showBars_ = true, snapToPages_ = false, dragging_ = false, gliding_ = false;
};

/// A scroller whose content is any children, placed by a layout. Add them to `content()`.
class ScrollContainer : public Scroller {
public:
    LayoutGroup& content() { return *content_; }
    void setLayout(const Layout& layout);

protected:
    void made() override;
    Point layoutContent(double width, double height) override;

private:
    Ref<LayoutGroup> content_;
};

} // namespace rt
