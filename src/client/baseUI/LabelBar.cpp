/*
 * Puts a centred label over a progress bar of the same width. The bar's height decides that of the
 * whole, and layout sets the label by it.
 */
#include "client/baseUI/LabelBar.h"

#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "runtime/controls/ProgressBar.h"

namespace game {

LabelBar::LabelBar(double width, double fontSize, std::string style)
    : width_(width), fontSize_(fontSize), style_(std::move(style))
{
}

void LabelBar::made()
{
    LayoutGroup::made();
    bar_ = addNew<ProgressBar>();
    bar_->addStyleName(style_.empty() ? Component::BLUE_PROGRESS_BAR : style_);
    bar_->setLayoutWidth(width_);
    label_ = add(DisplayUtil::createLabel(
        "", {.size = fontSize_, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = width_}));
    // Touches go through to whatever lies below.
    setTouchable(false);
}

void LabelBar::setProgress(double share) { bar_->setValue(share); }
void LabelBar::setText(const std::string& text) { label_->setText(text); }

void LabelBar::layout()
{
    // Half the difference in height: a label of 20 on a bar of 30 stands at 5.
    label_->setY((bar_->height() - label_->height()) / 2);
    setActualSize(width_, bar_->height());
}

} // namespace game
