#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/controls/Control.h"

namespace rt {
class TextInput;
}

namespace game {

/// The bar at the bottom of a talk: what is written there, and the button that says it.
class ChatInput : public Container {
public:
    static constexpr double HEIGHT = 84;

    /// `speak` gets each text with something to read in it, as typed. When it returns true the bar is emptied.
    explicit ChatInput(std::function<bool(const std::string& text)> speak) : speak_(std::move(speak)) {}

    /// While one writes, taps on the lines only close the keyboard.
    bool isKeyboardUp() const { return keyboardUp_; }

protected:
    void made() override;

private:
    void send();

    const std::function<bool(const std::string&)> speak_;
    Ref<TextInput> input_;
    bool keyboardUp_ = false;
};

} // namespace game
