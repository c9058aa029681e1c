/*
 * Scrolls one label: each layout gives it the width at which to wrap and reports the size it then
 * takes as that of the content.
 */
#include "runtime/controls/ScrollText.h"

namespace rt {

void ScrollText::made()
{
    Scroller::made();
    label_ = make<Label>();
    viewport().add(label_);
}

void ScrollText::setText(std::string text) { label_->setText(std::move(text)); }
void ScrollText::setMarkup(std::string markup) { label_->setMarkup(std::move(markup)); }
void ScrollText::setFormat(const TextFormat& format) { label_->setFormat(format); }

Point ScrollText::layoutContent(double width, double)
{
    label_->setLayoutWidth(width);
    return {label_->layoutWidth(), label_->layoutHeight()};
}

} // namespace rt
