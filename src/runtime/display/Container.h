#pragma once

#include <functional>
#include <vector>

#include "runtime/display/DisplayObject.h"

namespace rt {

/// Holds children, drawn from the first (bottom) to the last (top).
class Container : public DisplayObject {
public:
    /// Puts a child on top and returns it. One that has another parent moves here.
    template <class T> Ref<T> add(const Ref<T>& child)
    {
        insert(child.get(), children_.size());
        return child;
    }
    template <class T> T* add(T* child)
    {
        insert(child, children_.size());
        return child;
    }
    /// Makes and adds a child: `auto icon = addNew<Image>(texture);`
    template <class T, class... Args> Ref<T> addNew(Args&&... args) { return add(make<T>(std::forward<Args>(args)...)); }

    virtual void insert(DisplayObject* child, std::size_t index);
    virtual void removeChild(DisplayObject* child, bool dispose = false);
    void removeChildren(bool dispose = false);
    /// Empties the container: kept children are detached and hear "cleared", the others are disposed.
    void clearChildren();
    void bringToTop(DisplayObject* child);
    /// Reorders the children; `below(a, b)` tells whether `a` is drawn before `b`. Equal ones stay as they are.
    void sortChildren(const std::function<bool(const DisplayObject* a, const DisplayObject* b)>& below);

    const std::vector<Ref<DisplayObject>>& children() const { return children_; }
    DisplayObject* childAt(std::size_t index) const { return index < children_.size() ? children_[index].get() : nullptr; }
    int indexOf(const DisplayObject* child) const;
    /// The first descendant of that name, or null.
    DisplayObject* find(std::string_view name) const;

    /// Off: the container itself still takes touches, none of its children does.
    void setChildrenTouchable(bool touchable) { childrenTouchable_ = touchable; }

    Container* asContainer() override { return this; }
    Rect localBounds() const override;
    void draw(Painter& painter) override;
    DisplayObject* hitTest(Point local) override;

    ~Container() override;

protected:
    void onDispose() override;

private:
    std::vector<Ref<DisplayObject>> children_;
    bool childrenTouchable_ = true;
};

} // namespace rt
