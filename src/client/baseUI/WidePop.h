#pragma once

#include <string>

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/Layout.h"

namespace game {

/// A pop-up as wide as the screen: a frame with a title, and a close button unless its content has its own.
class WidePop : public LayoutGroup {
public:
    static constexpr double WIDTH = 640;

    /// `title` is shown as it comes.
    WidePop(double height, std::string title, bool hasCloseButton = true);

    virtual void closePop();

protected:
    static constexpr double topHeight = 70; ///< of the title's band

    /// Builds the content, the first time that the pop-up is shown.
    virtual void initUI() {}
    void initialize() final;
    /// A wrapping text in the middle.
    Ref<Label> addText(const std::string& text, double y, double width = 520);
    /// In the middle, its top `rise` above the end of the frame.
    Ref<Button> addButton(const std::string& label, const ButtonListener& listener, int type, double width = 195,
                          double rise = 90);

    const double height_;

private:
    std::string title_;
    bool hasCloseButton_;
};

} // namespace game
