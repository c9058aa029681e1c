#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Control.h"

namespace game {

/// The content of a list's row: a picture, something beside it, and something at the right edge, each in
/// the middle of the height. The body has the width that the others leave free.
class RowView : public Control {
public:
    explicit RowView(double width, const Padding& padding = {20, 5, 20, 5}, double gap = 10);

    /// Markup of a row's first line. All rows are dark, so it is white.
    static std::string heading(std::string_view text, int size = 22);

    void setIcon(const Ref<DisplayObject>& icon) { set(icon_, icon); }
    void setBody(const Ref<DisplayObject>& body) { set(body_, body); }
    void setSide(const Ref<DisplayObject>& side) { set(side_, side); }

protected:
    void layout() override;

private:
    void set(Ref<DisplayObject>& part, const Ref<DisplayObject>& with);

    double width_;
    Padding padding_;
    double gap_;
    Ref<DisplayObject> icon_, body_, side_;
};

} // namespace game
