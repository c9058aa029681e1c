#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Label;
class ProgressBar;
} // namespace rt

namespace game {

/// A progress bar with a text over it.
class LabelBar : public LayoutGroup {
public:
    /// Looks as the theme's style of bars says, blue by itself.
    explicit LabelBar(double width, double fontSize = 18, std::string style = {});

    void setProgress(double share); ///< 0 to 1
    void setText(const std::string& text);

protected:
    void made() override;
    void layout() override;

private:
    double width_, fontSize_;
    std::string style_;
    Ref<ProgressBar> bar_;
    Ref<Label> label_;
};

} // namespace game
