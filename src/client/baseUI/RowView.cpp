/*
 * Arranges up to three parts in a row: icon at the left, side at the right, body in between.
 * Replacing a part only invalidates the row; layout later measures the parts and places them. The
 * tallest part and the padding decide the height that is asked for.
 */
#include "client/baseUI/RowView.h"

#include <algorithm>

#include "runtime/controls/Skin.h"
#include "runtime/display/TextField.h"

namespace game {

RowView::RowView(double width, const Padding& padding, double gap) : width_(width), padding_(padding), gap_(gap) {}

std::string RowView::heading(std::string_view text, int size)
{
    return "<b><font color=\"#FFFFFF\" size=\"" + std::to_string(size) + "\">" + TextField::escape(text) + "</font></b><br/>";
}

void RowView::set(Ref<DisplayObject>& part, const Ref<DisplayObject>& with)
{
    if (part)
        part->removeFromParent(true);
    part = with;
    // A null part leaves its slot empty, and layout then drops its width and gap.
    if (part)
        add(part);
    invalidate();
}

void RowView::layout()
{
    const double bodyX = padding_.left + (icon_ ? icon_->width() + gap_ : 0);
    const double bodyEnd = width_ - padding_.right - (side_ ? side_->width() + gap_ : 0);
    // Must come before the heights are measured, since a wrapping text grows taller as it gets
    // narrower. With the default padding and gap, an icon of 60 and a side of 50, the body runs
    // from 90 to 560 and gets 470. A body that isn't a Control keeps its own width.
    if (auto* control = dynamic_cast<Control*>(body_.get()))
        control->setLayoutWidth(std::max(0.0, bodyEnd - bodyX));
    double tallest = 0;
    for (const auto& part : {icon_, body_, side_})
        if (part)
            tallest = std::max(tallest, part->height());
    const double height = sizeFor(width_, padding_.top + tallest + padding_.bottom).y;

    const auto place = [&](DisplayObject& part, double x) {
        placeAt(part, x, padding_.top + (height - padding_.top - padding_.bottom - part.height()) / 2);
    };
    if (icon_)
        place(*icon_, padding_.left);
    if (body_)
        place(*body_, bodyX);
    if (side_)
        place(*side_, width_ - padding_.right - side_->width());
    setActualSize(width_, height);
}

} // namespace game
