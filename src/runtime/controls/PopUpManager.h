#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/controls/Label.h"
#include "runtime/controls/Screen.h"
#include "runtime/controls/TabBar.h"

namespace rt {

/// Windows above the screens. They stack; each may have a shade below it that takes touches.
/// One that leaves its place by itself (disposed, moved elsewhere) takes its shade along.
class PopUpManager {
public:
    static void setRoot(Ref<Container> root);
    static Container* root();

    /// Adding a shown one again brings it to the top. A centred one stays centred as it grows.
    static void addPopUp(Ref<DisplayObject> popUp, bool modal = true, bool centered = true);
    static void addSystemPopUp(Ref<DisplayObject> popUp);
    static void removePopUp(DisplayObject* popUp, bool dispose = false);
    static void centerPopUp(DisplayObject* popUp);
    static bool isPopUp(const DisplayObject* popUp);
    static DisplayObject* topPopUp(); ///< null when none is shown; system ones not counted
    static DisplayObject* topModal(); ///< of those that block what is below
    /// All but the kept ones, which are neither removed nor disposed. System pop-ups stay, too.
    static void removeAllPopUps(bool dispose = true);
    /// The same, but alerts stay: nobody has read them yet.
    static void removeWindows();
    static void setShade(std::uint32_t color, double alpha);
};

/// A message with buttons. The game goes on underneath; a button's function belongs to the alert,
/// not to the view that opened it.
///
/// Parts: a Header `style::kAlertHeader`, a Label `kAlertMessage`, a ButtonGroup `kAlertButtonGroup`.
class Alert : public Control {
public:
    struct Button {
        std::string label;
        std::function<void()> triggered;
    };
    static Ref<Alert> show(std::string message, std::string title, std::vector<Button> buttons, bool system = false);

    const std::string& message() const { return message_; }
    const std::string& title() const { return title_; }
    const std::vector<Button>& buttons() const { return buttons_; }
    /// Ends the alert, then runs the function of that button, if any.
    void close(int button = -1);

    void setBackground(Ref<DisplayObject> skin);
    void setPadding(const Padding& padding); ///< around the message, below the title

protected:
    void initialize() override;
    void layout() override;

private:
    std::string message_, title_;
    std::vector<Button> buttons_;
    Ref<DisplayObject> background_;
    SkinSlot skin_;
    Ref<Header> header_;
    Ref<ScrollContainer> body_; ///< the message; scrolls when the alert can't grow further
    Ref<Label> label_;
    Ref<ButtonGroup> group_;
    Padding padding_;
};

} // namespace rt
