/*
 * Stretches and places skins, and swaps the one a slot shows. `show` notes a new skin's size
 * before inserting it, so `ownSize` can still answer with that size after `fit` has stretched the
 * skin.
 */
#include "runtime/controls/Skin.h"

#include <algorithm>

#include "runtime/controls/Control.h"
#include "runtime/display/Image.h"

namespace rt {

void fitTo(DisplayObject& object, double width, double height)
{
    // `resize` takes a size before scaling: for 100 wide at scale 2 it gets 50. Scale 0 counts as
    // 1, to avoid dividing by zero.
    const double scaleX = object.scaleX() != 0 ? object.scaleX() : 1;
    const double scaleY = object.scaleY() != 0 ? object.scaleY() : 1;
    if (auto* control = dynamic_cast<Control*>(&object))
        return control->resize(width / scaleX, height / scaleY);
    if (auto* sized = dynamic_cast<SizedObject*>(&object))
        return sized->resize(width / scaleX, height / scaleY);
    object.scaleToWidth(width);
    object.scaleToHeight(height);
}

void placeAt(DisplayObject& object, double x, double y)
{
    // With pivot 10 and scale 2, x = 0 moves the object to 20.
    object.moveTo(x + object.pivotX() * object.scaleX(), y + object.pivotY() * object.scaleY());
}

void SkinSlot::show(Container& parent, DisplayObject* skin, std::size_t index)
{
    if (skin && skin->disposed())
        skin = nullptr;
    // Calling `Container::` by name passes by a parent's override that would look for the child
    // elsewhere.
    if (shown_.get() != skin && shown_ && shown_->parent() == &parent)
        parent.Container::removeChild(shown_);
    shown_ = skin;
    if (!skin || skin->parent() == &parent)
        return;

    // A skin seen before keeps its first entry, since its present size may come from `fit`.
    std::erase_if(known_, [](const Known& known) { return !known.skin; });
    if (std::none_of(known_.begin(), known_.end(), [&](const Known& known) { return known.skin.get() == skin; }))
        known_.push_back({skin, {skin->width(), skin->height()}});
    parent.Container::insert(skin, index);
}

Point SkinSlot::ownSize() const
{
    for (const Known& known : known_)
        if (shown_ && known.skin.get() == shown_)
            return known.size;
    return {};
}

void SkinSlot::fit(double width, double height)
{
    if (!shown_)
        return;
    fitTo(*shown_, width, height);
    placeAt(*shown_, 0, 0);
}

} // namespace rt
