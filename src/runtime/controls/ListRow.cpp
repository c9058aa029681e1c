/*
 * Lays out a row's frame around one content view, or as a label with an accessory, and decides
 * whether a touch inside it belongs to the row. A tap goes to the list with the index the frame
 * holds at that moment.
 */
#include "runtime/controls/ListRow.h"

#include <algorithm>

#include "runtime/controls/List.h"
#include "runtime/display/Touch.h"

namespace rt {
namespace {

void replacePart(Container& face, Ref<DisplayObject>& part, Ref<DisplayObject> with)
{
    // A part that has meanwhile moved to another parent is left there.
    if (part && part->parent() == &face && part.get() != with.get())
        part->removeFromParent();
    part = std::move(with);
    if (part && part->parent() != &face)
        face.add(part);
}

} // namespace

void ListRow::setContent(Ref<DisplayObject> content)
{
    replacePart(face(), content_, std::move(content));
    invalidate();
}

void ListRow::setAccessory(Ref<DisplayObject> accessory)
{
    replacePart(face(), accessory_, std::move(accessory));
    invalidate();
}

void ListRow::layout()
{
    showState();
    const Padding& edges = padding();
    if (content_) {
        const Point size =
            sizeWithSkin({edges.left + content_->width() + edges.right, edges.top + content_->height() + edges.bottom});
        placeAt(*content_, edges.left, edges.top);
        return finish(size);
    }

    // Measured first at its natural size, then again with the width the accessory leaves: in a row
    // 300 wide with an accessory of 40, the label gets 260.
    const Point label = layoutLabel(kNatural, kNatural);
    const Point extra = accessory_ ? Point{accessory_->width(), accessory_->height()} : Point{};
    const Point size = sizeWithSkin({label.x + extra.x, std::max(label.y, edges.top + extra.y + edges.bottom)});
    layoutLabel(std::max(0.0, size.x - extra.x), size.y);
    if (accessory_)
        placeAt(*accessory_, size.x - edges.right - extra.x, (size.y - extra.y) / 2);
    finish(size);
}

void ListRow::trigger() { list_->rowTapped(index_); }

/// What reacts to touches in a row keeps them: buttons, stars, inputs. The row's own view may listen, too.
bool ListRow::takes(DisplayObject* target) const
{
    // Goes from the touched object up to this frame. A touch listener on the way keeps the touch,
    // unless it is a scroller, or the content view itself and no button.
    for (const DisplayObject* object = target; object && object != this; object = object->parent()) {
        if (!object->hasListener(TouchEvent::kType) || dynamic_cast<const Scroller*>(object))
            continue;
        if (object != content_.get() || dynamic_cast<const Button*>(object))
            return false;
    }
    return list_->selects(index_);
}

} // namespace rt
