#pragma once

#include <optional>

#include "runtime/controls/Control.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextField.h"

namespace rt {

struct Padding {
    double left = 0, top = 0, right = 0, bottom = 0;
};

/// How a group places its children.
struct Layout {
    enum class Kind { Free, Vertical, Horizontal, Anchor, TiledRows };
    Kind kind = Kind::Free;
    double gap = 0;
    double verticalGap = 0; ///< between tiled rows
    Padding padding;
    Align align = Align::Left;
    VAlign vAlign = VAlign::Top;
    int columns = 0; ///< tiled rows: 0 for as many as fit
    /// Hidden children keep their place.
    bool keepHidden = true;

    static Layout vertical(double gap = 0, Align align = Align::Left) { return {.kind = Kind::Vertical, .gap = gap, .padding = {}, .align = align}; }
    static Layout horizontal(double gap = 0, VAlign align = VAlign::Top) { return {.kind = Kind::Horizontal, .gap = gap, .padding = {}, .vAlign = align}; }
    static Layout tiled(int columns, double gap, double verticalGap) { return {.kind = Kind::TiledRows, .gap = gap, .verticalGap = verticalGap, .padding = {}, .columns = columns}; }
    /// Children fill the group less its padding.
    static Layout fill() { return {.kind = Kind::Anchor}; }

    /// Places the children of `group` in a box (NaN sides are natural); returns the size they need.
    Point apply(Container& group, double width, double height) const;
};

/// A control that lays out its children and may have a background.
class LayoutGroup : public Control {
public:
    void setLayout(const Layout& layout);
    const Layout& groupLayout() const { return layout_; }
    void setBackground(Ref<DisplayObject> skin); ///< stretched over the whole group

    void insert(DisplayObject* child, std::size_t index) override;
    void removeChild(DisplayObject* child, bool dispose = false) override;

protected:
    void layout() override;

private:
    Layout layout_;
    Ref<DisplayObject> background_;
};

/// Sets any object to a size: sized objects and controls by `resize`, others by their scale.
void fitTo(DisplayObject& object, double width, double height);

} // namespace rt
