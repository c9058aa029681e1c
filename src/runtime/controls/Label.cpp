/*
 * Wraps a text field as a control, so that text takes part in layouts. Setters pass their value to
 * the field and most then invalidate; layout() gives the field its limits, measures it and reports
 * the size. The format shown depends on whether the label is enabled.
 */
#include "runtime/controls/Label.h"

#include <algorithm>
#include <cmath>

namespace rt {

Label::Label(std::string text) : field_(make<TextField>(0, 0, std::move(text))) { Container::insert(field_, 0); }

void Label::setText(std::string text)
{
    field_->setText(std::move(text));
    invalidate();
}

void Label::setMarkup(std::string markup)
{
    field_->setMarkup(std::move(markup));
    invalidate();
}

void Label::setFormat(const TextFormat& format)
{
    normal_ = format;
    hasFormat_ = true;
    showFormat();
}

void Label::setDisabledFormat(const TextFormat& format)
{
    disabled_ = format;
    showFormat();
}

void Label::setEnabled(bool enabled)
{
    // The base goes first, since showFormat() reads enabled().
    Control::setEnabled(enabled);
    showFormat();
}

void Label::showFormat()
{
    // The field's own format is saved before a disabled one can replace it, so that enabling the
    // label brings it back.
    if (!normal_)
        normal_ = field_->format();
    field_->setFormat(!enabled() && disabled_ ? *disabled_ : *normal_);
    invalidate();
}

void Label::setWordWrap(bool wrap)
{
    field_->setWordWrap(wrap);
    invalidate();
}

void Label::setVAlign(VAlign align) { field_->setVAlign(align); }

void Label::layout()
{
    const double width = explicitWidth(), height = explicitHeight();
    // The field is given 0 where there is no limit or no explicit size.
    field_->setMaxWidth(std::isfinite(maxWidth()) ? maxWidth() : 0);
    field_->resize(std::isnan(width) ? 0 : width, std::isnan(height) ? 0 : height);
    const Point size = sizeFor(field_->width(), field_->height());
    // A text 60 wide under a minimum of 100 gets a field of 100.
    if (std::isnan(width) && size.x > field_->width())
        field_->resize(size.x, std::isnan(height) ? 0 : height); // a minimum width, within which the text is aligned
    setActualSize(size.x, size.y);
}

} // namespace rt
