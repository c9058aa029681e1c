#pragma once

#include <string>
#include <vector>

#include "client/core/BaseScreen.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/TextInput.h"

namespace game {

/// A screen with inputs below one another and a button.
class AccountForm : public BaseScreen {
public:
    AccountForm();

protected:
    enum class Kind { Email, Password };

    void addHead(const std::string& line);
    /// The return key leads to the next input, or closes the keyboard.
    TextInput* addInput(const std::string& label, const std::string& prompt, Kind kind, ReturnKey key);
    Ref<Button> addSubmit(const std::string& label, const ButtonListener& listener);

private:
    void nextInput(Event& event);

    std::vector<Ref<TextInput>> inputs_;
    double bottom_ = 0; ///< of what has been added so far
};

} // namespace game
