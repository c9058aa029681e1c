#pragma once

#include "runtime/controls/Layout.h"
#include "runtime/core/Tween.h"

namespace rt {

struct Touch;

enum class ScrollPolicy { Auto, On, Off };

/// Shows how far a scroller has moved. It takes no touches.
class ScrollBar : public Control {
public:
    void setVertical(bool vertical);
    void setThumb(Ref<DisplayObject> thumb);
    void setPadding(const Padding& padding);
    void setPadding(double all) { setPadding({all, all, all, all}); }
    /// Fractions of the content: where the view starts, and how much it shows.
    void setView(double start, double shown);

protected:
    void made() override;
    void layout() override;

private:
    bool vertical_ = false;
    double start_ = 0, shown_ = 1;
    Padding padding_;
    Ref<DisplayObject> thumb_;
    SkinSlot slot_;
};

/// A window onto content larger than itself, dragged with inertia and elastic edges.
/// Once it takes a finger over, what lies below hears a cancelled end. Events: "scroll", "scrollComplete"
/// (it has come to rest).
class Scroller : public Control {
public:
    void setScrollPolicy(ScrollPolicy horizontal, ScrollPolicy vertical);
    void setElastic(bool elastic) { elastic_ = elastic; }
    void setClipContent(bool clip);
    void setShowScrollBars(bool show);
    /// Shown as long as there is more than fits, not only while it moves.
    void setKeepScrollBars(bool keep);
    /// Scrolls by whole pages of its own size and comes to rest on one.
    void setSnapToPages(bool snap) { snapToPages_ = snap; }

    Point scrollPosition() const;
    void setScrollPosition(Point position); ///< kept within the edges
    Point maxScrollPosition() const;
    void scrollTo(Point position, double seconds);
    /// Moves by this much, as a mouse wheel does; false when it was at the edge already.
    bool scrollBy(Point distance);
    void stopScrolling();
    bool isScrolling() const;
    bool isDragged() const { return dragging_; } ///< by a finger
    bool holdsTouch(int finger) const override { return dragging_ && finger == finger_; }
    /// Whether the end of the content is in view.
    bool atEnd() const;
    int pageCount() const;
    int page() const; ///< the one that fills most of the view
    void scrollToPage(int page, double seconds);

    void setBackground(Ref<DisplayObject> skin);
    /// Hides the background where the content covers it whole.
    void setAutoHideBackground(bool hide);
    void setPadding(const Padding& padding);
    const Padding& padding() const { return padding_; }

protected:
    void made() override;
    void initialize() override;
    void layout() override;
    void leftStage() override;
    /// The part that moves.
    Container& viewport() { return *viewport_; }
    const Container& viewport() const { return *viewport_; }
    /// Adds something that doesn't scroll.
    void addPart(DisplayObject* part);
    /// Room kept free at the edges for parts that don't scroll.
    void setInsets(const Padding& insets) { insets_ = insets; }
    Point viewSize() const { return view_; } ///< of the window, without insets
    /// Lays the content out for this width and height (NaN: natural); returns its full size.
    virtual Point layoutContent(double width, double height) = 0;
    /// The view moved over the content.
    virtual void viewMoved() {}
    /// Content before the view has grown by this much: keeps in view what is there.
    void shiftContent(Point distance);
    /// The content turned out to be of another size while the view moved.
    void setContentSize(Point size);

private:
    bool canScroll(bool vertical) const;
    Point limited(Point position) const;
    void onTouch(Event& event);
    void onWheel(Event& event);
    void begin(const Touch& touch);
    void drag(const Touch& touch);
    void release(bool cancelled);
    bool heldBelow(const Touch& touch) const;
    Point pageTarget() const;
    void glideTo(Point target, double seconds);
    void moveView(Point position);
    void rest();
    void showBars(bool show);
    void placeBars();

    Ref<Container> frame_; ///< clips the viewport
    Ref<Container> viewport_;
    Ref<DisplayObject> background_;
    SkinSlot skin_;
    Ref<ScrollBar> horizontalBar_, verticalBar_;
    Ref<Tween> glide_;
    ScrollPolicy horizontal_ = ScrollPolicy::Auto, vertical_ = ScrollPolicy::Auto;
    Padding padding_, insets_;
    Point position_, content_, view_; ///< content: with padding
    Point glideFrom_, glideTo_;
    Point touchStart_, dragStart_, lastTouch_;
    Point velocity_; ///< of the finger, in pixels per millisecond
    double lastMove_ = 0;
    int finger_ = -1;
    bool elastic_ = true, clip_ = true, showBars_ = true, keepBars_ = false, snapToPages_ = false, hideBackground_ = false;
    bool dragging_ = false, barsShown_ = false;
};

/// A scroller whose content is any children, placed by a layout. What is added to it goes to `content()`.
class ScrollContainer : public Scroller {
public:
    LayoutGroup& content() { return *content_; }
    void setLayout(const Layout& layout);

    /// An index past the last child puts it on top.
    void insert(DisplayObject* child, std::size_t index) override;
    void removeChild(DisplayObject* child, bool dispose = false) override;
    void removeChildren(bool dispose = false) { content_->removeChildren(dispose); }
    void clearChildren() { content_->clearChildren(); }

protected:
    void made() override;
    Point layoutContent(double width, double height) override;

private:
    Ref<LayoutGroup> content_;
};

} // namespace rt
