#pragma once

#include "runtime/controls/Label.h"
#include "runtime/controls/Scroller.h"

namespace rt {

/// A long text that wraps at the control's width and scrolls.
class ScrollText : public Scroller {
public:
    void setText(std::string text);
    void setMarkup(std::string markup);
    const std::string& text() const { return label_->text(); }
    void setFormat(const TextFormat& format);

protected:
    void made() override;
    Point layoutContent(double width, double height) override;

private:
    Ref<Label> label_;
};

} // namespace rt
