#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class Image;
class Label;
class TextInput;
} // namespace rt

namespace game {

/// Asks for a new name of the player or of the base, tests it with the server while he types, and uses an item for it.
class NameForm : public Container {
public:
    static constexpr const char* RENAMED = "renamed"; ///< the server has taken the name
    static constexpr int minNameLength = 3, maxNameLength = 12;

    /// A first name is asked for on the guide's paper, and may be the one that the player was given.
    explicit NameForm(double width, bool isFirst = false) : width_(width), isFirst_(isFirst) {}

    /// A row of `item`: its effect says what is renamed.
    void setItem(int id);
    bool renamesPlayer() const;

protected:
    void made() override;

private:
    Ref<Label> addLine(double y, const std::string& text = {});
    void createInput();
    void showLeft();
    void onText();
    void test();
    void askServer();
    void takeCheck(const Value& data);
    void takeRename(const Value& data);
    void setTextValidity(int flag);
    void say(const std::string& fault);

    const double width_;
    const bool isFirst_;
    int item_ = 0;
    TimerId check_ = 0;
    bool hasRefused_ = false; ///< characters that no name has
    Ref<Label> message_, left_;
    Ref<TextInput> input_;
    Ref<Image> sign_;
    Ref<Button> ok_;
};

} // namespace game
