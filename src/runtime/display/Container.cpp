/*
 * Keeps an ordered list of children and hands drawing, bounds and touches on to them. The list
 * holds the references, while each child points back through parent_, and both are changed
 * together by insert and removeChild. Entering and leaving the stage runs listeners that may move
 * or drop objects, so the methods hold references and look at parent_ again afterwards.
 */
#include "runtime/display/Container.h"

#include <algorithm>
#include <utility>

#include "runtime/core/Shift.h"
#include "runtime/display/Painter.h"

namespace rt {
namespace {

/// It may have left with all the others.
void takeOut(std::vector<Ref<DisplayObject>>& children, const DisplayObject* child)
{
    const auto place = std::find(children.begin(), children.end(), child);
    if (place != children.end())
        takeAt(children, static_cast<std::size_t>(place - children.begin()));
}

} // namespace

Container::~Container()
{
    for (const Ref<DisplayObject>& child : children_) {
        // A child that someone else still holds outlives the container, so its pointer is cleared
        // before leave() runs listeners.
        child->parent_ = nullptr;
        child->leave();
    }
}

void Container::insert(DisplayObject* child, std::size_t index)
{
    // isInside also refuses the container itself and its ancestors, which would close the tree
    // into a ring.
    if (!child || child->disposed() || isInside(child))
        return;
    const Ref<DisplayObject> hold(child);
    // A move within the list sends no stage events. The index counts after the child is taken out:
    // in a, b, c, inserting a at 3 is cut to 2 and gives b, c, a.
    if (child->parent_ == this) {
        takeOut(children_, child);
    } else if (child->parent_) {
        child->parent_->removeChild(child);
        if (child->parent_ || child->disposed()) // a listener had other plans for it
            return;
    }
    child->parent_ = this;
    insertAt(children_, std::min(index, children_.size()), hold);
    changed();
    child->enter();
}

void Container::removeChild(DisplayObject* child, bool dispose)
{
    if (!child || child->parent_ != this)
        return;
    const Ref<Container> holdThis(this);
    const Ref<DisplayObject> hold(child);
    // Listeners hear of the leaving while the child is still in place. If one moves it to another
    // parent, the check below leaves it there.
    child->leave();
    if (child->parent_ == this) {
        takeOut(children_, child);
        child->parent_ = nullptr;
        changed();
    }
    if (dispose)
        child->dispose();
}

/// All leave the list first, since taking them out one by one takes long when there are many.
void Container::removeChildren(bool dispose)
{
    const Ref<Container> hold(this);
    // The children keep their parent_, so removeChild still accepts them; one that a listener has
    // moved elsewhere meanwhile is passed over.
    const auto all = std::exchange(children_, {});
    for (const Ref<DisplayObject>& child : all)
        removeChild(child, dispose || (disposed() && !child->kept()));
}

void Container::clearChildren()
{
    const Ref<Container> hold(this);
    const auto all = std::exchange(children_, {});
    for (const Ref<DisplayObject>& child : all) {
        removeChild(child, !child->kept());
        if (child->kept())
            child->dispatchWith("cleared");
    }
}

void Container::bringToTop(DisplayObject* child)
{
    if (child && child->parent_ == this && children_.back() != child)
        insert(child, children_.size());
}

void Container::sortChildren(const std::function<bool(const DisplayObject* a, const DisplayObject* b)>& below)
{
    std::stable_sort(children_.begin(), children_.end(), [&](const auto& a, const auto& b) { return below(a.get(), b.get()); });
    changed();
}

int Container::indexOf(const DisplayObject* child) const
{
    const auto it = std::find_if(children_.begin(), children_.end(), [&](const auto& each) { return each.get() == child; });
    return it == children_.end() ? -1 : static_cast<int>(it - children_.begin());
}

DisplayObject* Container::find(std::string_view name) const
{
    for (const Ref<DisplayObject>& child : children_) {
        if (child->name() == name)
            return child;
        if (Container* inner = child->asContainer())
            if (DisplayObject* found = inner->find(name))
                return found;
    }
    return nullptr;
}

Rect Container::localBounds() const
{
    Rect all;
    for (const Ref<DisplayObject>& child : children_)
        all = all.united(child->bounds(this));
    return all;
}

void Container::draw(Painter& painter) { painter.paint(children_); }

DisplayObject* Container::hitTest(Point local)
{
    if (!visible() || !touchable() || (clipRect() && !clipRect()->contains(local)))
        return nullptr;
    // From the top down, so the child drawn last gets the touch first. A point that hits no child
    // gives null, even with childrenTouchable_ off.
    for (auto it = children_.rbegin(); it != children_.rend(); ++it) {
        const Matrix inverse = (*it)->matrix().inverted();
        if (inverse.a * inverse.d - inverse.b * inverse.c == 0) // squeezed to nothing
            continue;
        if (DisplayObject* hit = (*it)->hitTest(inverse.apply(local)))
            return childrenTouchable_ ? hit : this;
    }
    return nullptr;
}

void Container::onDispose()
{
    // Leaves first, so that the whole subtree hears "removedFromStage" before its children are
    // detached.
    removeFromParent();
    clearChildren();
    DisplayObject::onDispose();
}

} // namespace rt
