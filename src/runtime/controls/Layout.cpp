/*
 * Arranges the children of a container and reports how much room they need. Layout::apply()
 * collects the children that count, takes the padding off the given box and hands both to the
 * function for its kind. NaN as a width or height means that this side is open and follows the
 * content. LayoutGroup makes a control of this: it applies the layout once with its explicit
 * sizes, settles its final size from the need, the skin and its limits, and applies it again where
 * that size differs from what an open side needed.
 */
#include "runtime/controls/Layout.h"

#include <algorithm>
#include <cmath>

namespace rt {
namespace {

using Items = std::vector<Ref<DisplayObject>>;

Items laidOut(const Container& group, const Layout& layout, const DisplayObject* skip)
{
    Items items;
    for (const Ref<DisplayObject>& child : group.children()) {
        const auto* control = dynamic_cast<const Control*>(child.get());
        // Plain objects cannot opt out as controls can. `skip` is the group's background, which
        // lies among the children but is no content.
        if (child.get() != skip && (!control || control->includeInLayout()) && (layout.keepHidden || child->visible()))
            items.push_back(child);
    }
    return items;
}

double spare(double room, double used) { return std::isnan(room) ? 0 : std::max(0.0, room - used); }

/// Changes one side of an object and leaves the other to it. NaN: its natural size.
void setSide(DisplayObject& object, bool width, double size)
{
    // Layout sizes leave the scale out, so 100 at a scale of 2 asks for 50. NaN stays NaN in the
    // division and restores the natural size.
    if (auto* control = dynamic_cast<Control*>(&object))
        return width ? control->setLayoutWidth(size / object.scaleX()) : control->setLayoutHeight(size / object.scaleY());
    // Other objects have no natural size to go back to here, so NaN leaves them as they are.
    if (!std::isnan(size))
        fitTo(object, width ? size : object.width(), width ? object.height() : size);
}

/// The inner size of a box less its padding.
Point inside(const Padding& padding, double width, double height)
{
    // NaN has to be tested for, as std::max(0.0, NaN) returns 0 and would turn an open side into
    // an empty one.
    return {std::isnan(width) ? width : std::max(0.0, width - padding.left - padding.right),
            std::isnan(height) ? height : std::max(0.0, height - padding.top - padding.bottom)};
}

Point withPadding(const Padding& padding, double width, double height)
{
    return {padding.left + width + padding.right, padding.top + height + padding.bottom};
}

/// Free children, and the extent of anything placed before.
Point extent(const Items& items, const Container& group)
{
    // Starting at zero means that what lies left of or above the group's origin adds nothing.
    Point size;
    for (const auto& item : items) {
        const Rect box = item->bounds(&group);
        size = {std::max(size.x, box.right()), std::max(size.y, box.bottom())};
    }
    return size;
}

/// One child after the other, down a column or along a row.
Point line(const Layout& layout, const Items& items, Point room, bool column)
{
    const double roomAcross = column ? room.x : room.y;
    const auto along = [&](const DisplayObject& item) { return column ? item.height() : item.width(); };
    const auto across = [&](const DisplayObject& item) { return column ? item.width() : item.height(); };

    // Sizes across are set before anything is measured along, because a wrapped text changes its
    // height with its width. If the side is open, this puts controls back to their natural size,
    // so that the widest can also become smaller again.
    if (layout.stretch)
        for (const auto& item : items)
            setSide(*item, column, roomAcross);
    double widest = 0;
    for (const auto& item : items)
        widest = std::max(widest, across(*item));
    // With an open side the common size is known only now, after measuring.
    if (layout.stretch && std::isnan(roomAcross))
        for (const auto& item : items)
            setSide(*item, column, widest);

    // Gaps lie between items only: three items of 20 with a gap of 5 use 70.
    double used = items.empty() ? 0 : layout.gap * static_cast<double>(items.size() - 1);
    for (const auto& item : items)
        used += along(*item);

    const double breadth = std::isnan(roomAcross) ? widest : roomAcross;
    double at = column ? roomBefore(layout.vAlign, spare(room.y, used)) : roomBefore(layout.align, spare(room.x, used));
    for (const auto& item : items) {
        const double free = breadth - across(*item);
        const double side = column ? roomBefore(layout.align, free) : roomBefore(layout.vAlign, free);
        placeAt(*item, layout.padding.left + (column ? side : at), layout.padding.top + (column ? at : side));
        at += along(*item) + layout.gap;
    }
    // Reports what the items need, not the room they were given; LayoutGroup::layout() compares
    // this with its final size.
    return column ? withPadding(layout.padding, widest, used) : withPadding(layout.padding, used, widest);
}

Point tiles(const Layout& layout, const Items& items, Point room)
{
    // Without this, a column count of 0 could reach the division below.
    if (items.empty())
        return withPadding(layout.padding, 0, 0);
    // All cells are as large as the widest and the tallest item require.
    Point tile;
    for (const auto& item : items)
        tile = {std::max(tile.x, item->width()), std::max(tile.y, item->height())};

    const int count = static_cast<int>(items.size());
    const double step = tile.x + layout.gap;
    int columns = layout.columns;
    // No fixed number: as many columns as fit, but at least one and no more than there are items.
    // The last column needs no gap, hence the gap added to the room: 320 with tiles of 100 and a
    // gap of 10 gives 330 / 110 = 3. An open width puts everything in one row.
    if (columns <= 0)
        columns = std::isnan(room.x) || !(step > 0)
                      ? count
                      : static_cast<int>(std::clamp((room.x + layout.gap) / step, 1.0, double(count)));
    // Rounds up: 7 items in 3 columns make 3 rows.
    const int rows = (count + columns - 1) / columns;
    const double width = columns * step - layout.gap;
    const double height = rows * (tile.y + layout.verticalGap) - layout.verticalGap;
    const double left = layout.padding.left + roomBefore(layout.align, spare(room.x, width));
    const double top = layout.padding.top + roomBefore(layout.vAlign, spare(room.y, height));
    // Row by row: with 3 columns, item 4 lands in column 1 of row 1, both counted from 0.
    for (int i = 0; i < count; ++i)
        placeAt(*items[i], left + i % columns * step, top + i / columns * (tile.y + layout.verticalGap));
    return withPadding(layout.padding, width, height);
}

Point fillRoom(const Layout& layout, const Items& items, Point room)
{
    Point need;
    for (const auto& item : items) {
        // The width goes first, as the height of a control may depend on it. All items share the
        // same place and lie on top of each other.
        setSide(*item, true, room.x);
        setSide(*item, false, room.y);
        placeAt(*item, layout.padding.left, layout.padding.top);
        need = {std::max(need.x, item->width()), std::max(need.y, item->height())};
    }
    return withPadding(layout.padding, need.x, need.y);
}

/// One direction of an anchored child: stretched between two edges, or held by one. Returns the room it needs.
double anchorSide(DisplayObject& item, bool width, double before, double after, double room)
{
    const bool start = !std::isnan(before), end = !std::isnan(after);
    // Held at both ends, the size follows from the room: 300 with edges of 10 and 20 leaves 270.
    // In an open room the item takes its natural size instead.
    if (start && end)
        setSide(item, width, std::isnan(room) ? room : std::max(0.0, room - before - after));
    const double size = width ? item.width() : item.height();
    // An object's position is that of its pivot, so the edge is worked out from it. An item with
    // neither edge given stays there.
    double at = width ? item.x() - item.pivotX() * item.scaleX() : item.y() - item.pivotY() * item.scaleY();
    // Held only at the end, an item of 80 with an edge of 20 starts at 200 in a room of 300. In an
    // open room there is no end to measure from, and it stays where it is.
    if (start)
        at = before;
    else if (end && !std::isnan(room))
        at = room - after - size;
    placeAt(item, width ? at : item.x() - item.pivotX() * item.scaleX(), width ? item.y() - item.pivotY() * item.scaleY() : at);
    // Held only at the end, the item's place depends on the room and is left out of the need: 80
    // and an edge of 20 need 100.
    return (start || !end ? at : 0) + size + (end ? after : 0);
}

Point anchored(const Items& items, const Container& group, double width, double height)
{
    Items free;
    Point need;
    for (const auto& item : items) {
        const auto* control = dynamic_cast<const Control*>(item.get());
        const Padding* edges = control ? control->anchor() : nullptr;
        // Children without an anchor keep their place but still count towards the size.
        if (!edges) {
            free.push_back(item);
            continue;
        }
        const double needX = anchorSide(*item, true, edges->left, edges->right, width);
        const double needY = anchorSide(*item, false, edges->top, edges->bottom, height);
        need = {std::max(need.x, needX), std::max(need.y, needY)};
    }
    const Point others = extent(free, group);
    return {std::max(need.x, others.x), std::max(need.y, others.y)};
}

} // namespace

Point Layout::apply(Container& group, double width, double height, const DisplayObject* skip) const
{
    const Items items = laidOut(group, *this, skip);
    const Point room = inside(padding, width, height);
    switch (kind) {
    case Kind::Vertical: return line(*this, items, room, true);
    case Kind::Horizontal: return line(*this, items, room, false);
    case Kind::TiledRows: return tiles(*this, items, room);
    case Kind::Fill: return fillRoom(*this, items, room);
    // Gets the whole box, since anchors are measured from its edges and not from the padding.
    case Kind::Anchor: return anchored(items, group, width, height);
    case Kind::Free: break;
    }
    const Point used = extent(items, group);
    // Free children are measured from the group's origin, so only the right and bottom padding is
    // added.
    return {used.x + padding.right, used.y + padding.bottom};
}

void LayoutGroup::setLayout(const Layout& layout)
{
    layout_ = layout;
    invalidate();
}

void LayoutGroup::setBackground(Ref<DisplayObject> skin)
{
    background_ = std::move(skin);
    invalidate();
}

void LayoutGroup::insert(DisplayObject* child, std::size_t index)
{
    const bool aboveBackground = background_ && background_->parent() == this;
    // Once the background is in the group, nothing may go in at place 0, or it would end up below
    // the background.
    Control::insert(child, aboveBackground ? std::max<std::size_t>(index, 1) : index);
    invalidate();
}

void LayoutGroup::removeChild(DisplayObject* child, bool dispose)
{
    Control::removeChild(child, dispose);
    invalidate();
}

void LayoutGroup::layout()
{
    skin_.show(*this, background_);
    const Point need = layout_.apply(*this, explicitWidth(), explicitHeight(), background_);
    const Point skin = skin_.ownSize();
    // The skin's own size acts as a further minimum beside the content's need.
    const Point size = sizeFor(std::max(need.x, skin.x), std::max(need.y, skin.y));
    // Only an open side can differ. A need of 80 under a minimum of 120 was laid out as if the
    // group were 80 wide; the second run aligns and stretches within 120.
    const auto differs = [](double given, double natural, double now) { return std::isnan(given) && natural != now; };
    if (differs(explicitWidth(), need.x, size.x) || differs(explicitHeight(), need.y, size.y))
        layout_.apply(*this, size.x, size.y, background_);
    skin_.fit(size.x, size.y);
    setActualSize(size.x, size.y);
}

} // namespace rt
