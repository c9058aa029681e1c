#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/controls/Control.h"

namespace rt {

/// Windows above the screens. They stack; each may have a shade below it that takes touches.
class PopUpManager {
public:
    static void setRoot(Ref<Container> root);
    static Container* root();
    /// A second root above everything, for alerts that nothing may cover.
    static void setSystemRoot(Ref<Container> root);

    /// Adding a shown one again brings it to the top.
    static void addPopUp(Ref<DisplayObject> popUp, bool modal = true, bool centered = true);
    static void addSystemPopUp(Ref<DisplayObject> popUp);
    static void removePopUp(DisplayObject* popUp, bool dispose = false);
    static void centerPopUp(DisplayObject* popUp);
    static bool isPopUp(const DisplayObject* popUp);
    /// All but the kept ones.
    static void removeAllPopUps(bool dispose = true);
    static void setShade(std::uint32_t color, double alpha);
};

/// A message with buttons. The game goes on underneath; a button's function belongs to the alert,
/// not to the view that opened it.
class Alert : public Control {
public:
    struct Button {
        std::string label;
        std::function<void()> triggered;
    };
    static Ref<Alert> show(std::string message, std::string title, std::vector<Button> buttons, bool system = false);

    const std::string& message() const { return message_; }
    const std::string& title() const { return title_; }
    void close(int button = -1);

    void setBackground(Ref<DisplayObject> skin);

protected:
    void initialize() override;
    void layout() override;

private:
    std::string message_, title_;
    std::vector<Button> buttons_;
};

} // namespace rt
