#pragma once

#include <optional>

#include "runtime/controls/Control.h"
#include "runtime/display/TextField.h"

namespace rt {

/// A text control. Left aligned and of natural size by default; wraps at an explicit width.
class Label : public Control {
public:
    explicit Label(std::string text = {});

    const std::string& text() const { return field_->text(); }
    void setText(std::string text);
    void setMarkup(std::string markup);
    const TextFormat& format() const { return field_->format(); }
    void setFormat(const TextFormat& format);
    void setDisabledFormat(const TextFormat& format);
    void setWordWrap(bool wrap);
    void setVAlign(VAlign align);
    void setEnabled(bool enabled) override;
    TextField& field() { return *field_; }
    /// Whether its creator has given it a format; styles then leave it alone.
    bool hasFormat() const { return hasFormat_; }

protected:
    void layout() override;

private:
    void showFormat();

    Ref<TextField> field_;
    std::optional<TextFormat> normal_, disabled_;
    bool hasFormat_ = false;
};

} // namespace rt
