#pragma once

#include <optional>

#include "runtime/controls/Control.h"
#include "runtime/controls/Skin.h"
#include "runtime/display/TextField.h"

namespace rt {

/// How a group places its children.
struct Layout {
    /// Free: by their own coordinates. Anchor: by their `Control::setAnchor`, the others free.
    enum class Kind { Free, Vertical, Horizontal, Anchor, Fill, TiledRows };
    Kind kind = Kind::Free;
    double gap = 0;
    double verticalGap = 0; ///< between tiled rows
    Padding padding;
    Align align = Align::Left;
    VAlign vAlign = VAlign::Top;
    int columns = 0; ///< tiled rows: 0 for as many as fit
    /// Hidden children keep their place.
    bool keepHidden = true;
    /// Children of a column get its width, those of a row its height.
    bool stretch = false;

    static Layout vertical(double gap = 0, Align align = Align::Left)
    {
        return {.kind = Kind::Vertical, .gap = gap, .padding = {}, .align = align};
    }
    static Layout horizontal(double gap = 0, VAlign align = VAlign::Top)
    {
        return {.kind = Kind::Horizontal, .gap = gap, .padding = {}, .vAlign = align};
    }
    static Layout tiled(int columns, double gap, double verticalGap)
    {
        return {.kind = Kind::TiledRows, .gap = gap, .verticalGap = verticalGap, .padding = {}, .columns = columns};
    }
    static Layout anchor() { return {.kind = Kind::Anchor, .padding = {}}; }
    /// Children fill the group less its padding.
    static Layout fill() { return {.kind = Kind::Fill, .padding = {}}; }

    /// Places the children of `group` in a box (NaN sides are natural); returns the size they need.
    /// `skip` is left alone (a background).
    Point apply(Container& group, double width, double height, const DisplayObject* skip = nullptr) const;
};

/// A control that lays out its children and may have a background.
///
/// It follows its children's sizes by itself where they are controls; after changing the size or the
/// visibility of a plain picture, call `invalidate()`.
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
    SkinSlot skin_;
};

} // namespace rt
