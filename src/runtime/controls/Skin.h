#pragma once

#include <vector>

#include "runtime/display/Container.h"

namespace rt {

/// Sets any object to a size: sized objects and controls by `resize`, others by their scale.
void fitTo(DisplayObject& object, double width, double height);
/// Moves an object so that its box, scaled and turned about its pivot as it is, starts here.
void placeAt(DisplayObject& object, double x, double y);

/// The place of a control where one of several skins shows at a time. Each keeps being known by the
/// size that it was made with, however it is stretched meanwhile.
class SkinSlot {
public:
    /// Shows `skin` (or nothing) in `parent`, at this place among its children.
    void show(Container& parent, DisplayObject* skin, std::size_t index = 0);
    DisplayObject* shown() const { return shown_.get(); }
    Point ownSize() const; ///< 0, 0 without a skin
    void fit(double width, double height);

private:
    struct Known {
        Weak<DisplayObject> skin;
        Point size;
    };
    Ref<DisplayObject> shown_;
    std::vector<Known> known_;
};

} // namespace rt
