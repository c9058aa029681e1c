/*
 * Keeps an object's place and look, converts between coordinate spaces and tracks presence on the
 * stage. Changes travel up as growing version numbers, from the object itself with changed() or
 * from its parent with placeChanged(). Presence travels down: enter() tells the object and then
 * its children, while leave() first marks the whole subtree and then tells it. Handlers may
 * rearrange the tree during either, so the state is checked again after they run.
 */
#include "runtime/display/DisplayObject.h"

#include <cmath>

#include "runtime/display/Stage.h"

namespace rt {

void DisplayObject::setX(double x) { moveTo(x, y_); }
void DisplayObject::setY(double y) { moveTo(x_, y); }

void DisplayObject::moveTo(double x, double y)
{
    if (x == x_ && y == y_)
        return;
    x_ = x;
    y_ = y;
    placeChanged();
}

void DisplayObject::setScale(double x, double y)
{
    if (x == scaleX_ && y == scaleY_)
        return;
    scaleX_ = x;
    scaleY_ = y;
    placeChanged();
}

void DisplayObject::setPivot(double x, double y)
{
    if (x == pivotX_ && y == pivotY_)
        return;
    pivotX_ = x;
    pivotY_ = y;
    placeChanged();
}

void DisplayObject::setRotation(double radians)
{
    if (radians == rotation_)
        return;
    rotation_ = radians;
    // Kept for matrix(), which would otherwise compute them at each call. The angle isn't reduced:
    // a full turn is not 0, so the object no longer counts as plain.
    sin_ = std::sin(radians);
    cos_ = std::cos(radians);
    updatePlain();
    placeChanged();
}

double DisplayObject::width() const { return matrix().apply(clippedBounds()).width; }
double DisplayObject::height() const { return matrix().apply(clippedBounds()).height; }

void DisplayObject::scaleToWidth(double width)
{
    // Measured before scaling, so the result doesn't depend on the present scale: an own width of
    // 200 brought to 50 gives 0.25. Without a width the scale stays, as there is nothing to divide
    // by.
    const double own = clippedBounds().width;
    if (own > 0)
        setScale(width / own, scaleY_);
}

void DisplayObject::scaleToHeight(double height)
{
    const double own = clippedBounds().height;
    if (own > 0)
        setScale(scaleX_, height / own);
}

void DisplayObject::setAlpha(double alpha)
{
    if (alpha == alpha_)
        return;
    alpha_ = alpha;
    updatePlain();
    placeChanged();
}

void DisplayObject::setVisible(bool visible)
{
    if (visible == visible_)
        return;
    visible_ = visible;
    updatePlain();
    placeChanged();
}

void DisplayObject::setTouchable(bool touchable) { touchable_ = touchable; }

void DisplayObject::setOpaque(bool opaque)
{
    opaque_ = opaque;
    updatePlain();
    placeChanged();
}

void DisplayObject::setFilter(Ref<Filter> filter)
{
    if (filter.get() == filter_.get())
        return;
    filter_ = std::move(filter);
    updatePlain();
    placeChanged();
}

void DisplayObject::setClipRect(std::optional<Rect> clip)
{
    if (clip == clip_)
        return;
    clip_ = clip;
    updatePlain();
    // Unlike a move, a clip alters what the object itself shows, so its own version must grow too.
    changed();
}

void DisplayObject::removeFromParent(bool dispose)
{
    // The parent's list may hold the last reference, and dispose() still needs the object after
    // the removal.
    const Ref<DisplayObject> hold(this);
    if (parent_)
        parent_->removeChild(this);
    if (dispose)
        this->dispose();
}

Stage* DisplayObject::stage() const
{
    // The presence of the topmost object decides, not this one's, so a listener for
    // "removedFromStage" can still get the stage while the object is attached.
    const DisplayObject* top = this;
    while (top->parent_)
        top = top->parent_;
    // Only a stage is present without a parent.
    return top->presence_ == Presence::On ? static_cast<Stage*>(const_cast<DisplayObject*>(top)) : nullptr;
}

bool DisplayObject::isInside(const DisplayObject* ancestor) const
{
    for (const DisplayObject* object = this; object; object = object->parent_)
        if (object == ancestor)
            return true;
    return false;
}

Matrix DisplayObject::stageMatrix() const
{
    Matrix all = matrix();
    // The right factor applies first: own coordinates go to the parent, then on to each ancestor.
    for (const DisplayObject* up = parent_; up; up = up->parent_)
        all = up->matrix() * all;
    return all;
}

Point DisplayObject::localToGlobal(Point p) const { return stageMatrix().apply(p); }
Point DisplayObject::globalToLocal(Point p) const { return stageMatrix().inverted().apply(p); }

Rect DisplayObject::clippedBounds() const
{
    const Rect own = localBounds();
    return clip_ ? own.intersected(*clip_) : own;
}

Rect DisplayObject::bounds(const DisplayObject* space) const
{
    if (space == this)
        return clippedBounds();
    if (space == parent_)
        return matrix().apply(clippedBounds());
    // The way leads through the topmost parent, so both objects must be in the same tree for the
    // result to mean anything.
    const Matrix toStage = stageMatrix();
    return (space ? space->stageMatrix().inverted() * toStage : toStage).apply(clippedBounds());
}

DisplayObject* DisplayObject::hitTest(Point local)
{
    return visible_ && touchable_ && clippedBounds().contains(local) ? this : nullptr;
}

void DisplayObject::changed()
{
    for (DisplayObject* object = this; object; object = object->parent_)
        ++object->version_;
}

void DisplayObject::placeChanged()
{
    if (parent_)
        parent_->changed();
}

void DisplayObject::enter()
{
    const Ref<DisplayObject> hold(this);
    // A listener has put the object back before its turn in leave() came. It hears of the leaving
    // now, and leave() then skips it, as it is no longer marked.
    if (presence_ == Presence::Leaving)
        tellLeft();
    if (presence_ == Presence::On || !parent_ || parent_->presence_ != Presence::On)
        return;

    presence_ = Presence::On;
    const std::uint32_t entry = ++entries_;
    enteredStage();
    // enteredStage() may take the object off and on again. That inner entry raises entries_ from 1
    // to 2 and sends the event itself, so the outer one, still holding 1, stays silent.
    if (presence_ == Presence::On && entry == entries_ && hasListener("addedToStage"))
        dispatchWith("addedToStage");

    if (Container* container = asContainer()) {
        // A copy, since handlers may change the list; children that have moved away by their turn
        // are skipped.
        const auto children = container->children();
        for (const Ref<DisplayObject>& child : children)
            if (child->parent_ == container)
                child->enter();
    }
}

void DisplayObject::leave()
{
    // Collected before any handler runs, so that none can hide a descendant from its event by
    // moving it. The references keep all of them alive until they are told.
    std::vector<Ref<DisplayObject>> all;
    collectPresent(all);
    for (const Ref<DisplayObject>& object : all)
        if (object->presence_ == Presence::Leaving)
            object->tellLeft();
}

void DisplayObject::collectPresent(std::vector<Ref<DisplayObject>>& found)
{
    if (presence_ != Presence::On)
        return;
    presence_ = Presence::Leaving;
    found.emplace_back(this);
    if (Container* container = asContainer())
        for (const Ref<DisplayObject>& child : container->children())
            child->collectPresent(found);
}

void DisplayObject::tellLeft()
{
    // Set before the event, so that a listener that inserts the object again starts a full new
    // entry.
    presence_ = Presence::Off;
    if (hasListener("removedFromStage"))
        dispatchWith("removedFromStage");
    leftStage();
}

EventDispatcher* DisplayObject::eventParent() const { return parent_; }

void DisplayObject::onDispose()
{
    // The removal comes first, so "removedFromStage" goes out before the dispatcher disposes its
    // part.
    removeFromParent();
    filter_ = nullptr;
    EventDispatcher::onDispose();
}

} // namespace rt
