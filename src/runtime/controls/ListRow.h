#pragma once

#include "runtime/controls/Button.h"

namespace rt {

class List;

/// The frame of one row of a `List`: either one view, or label, icon and accessory. It is a button
/// whose selected state is the row's. Frames move from row to row; their contents don't.
class ListRow : public ToggleButton {
public:
    explicit ListRow(List* list) : list_(list) {}

    int index() const { return index_; }
    void setIndex(int index) { index_ = index; }
    /// Fills the whole frame, in place of the standard parts.
    void setContent(Ref<DisplayObject> content);
    void setAccessory(Ref<DisplayObject> accessory); ///< at the far edge

protected:
    void layout() override;
    void trigger() override;
    bool takes(DisplayObject* target) const override;

private:
    List* list_;
    int index_ = -1;
    Ref<DisplayObject> content_, accessory_;
};

} // namespace rt
