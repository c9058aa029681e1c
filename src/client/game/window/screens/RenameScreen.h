#pragma once

#include "client/core/BaseScreen.h"
#include "runtime/core/Loop.h"

namespace rt {
class Image;
class Label;
class TextInput;
} // namespace rt

namespace game {

/// Chooses a new name for the player or for the base, and uses an item for it.
class RenameScreen : public BaseScreen {
public:
    RenameScreen();

    static constexpr int minNameLength = 3, maxNameLength = 12;

    const Value& item() const { return item_; }
    void setItem(const Value& item); ///< a row of `item`: its effect says what is renamed
    void applyProperties(const Value& properties) override { setItem(properties["item"]); }
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    bool renamesPlayer() const;
    Ref<Label> addLine(double y);
    void createInput();
    void showLeft();
    void onText();
    void test();
    void askServer();
    void takeCheck(const Value& data);
    void takeRename(const Value& data, const char* done, const char* failed);
    void setTextValidity(int flag);

    Value item_;
    std::string sendName_; ///< as the server last had it to check
    TimerId check_ = 0;
    Ref<Label> hint_, message_, left_, longest_, shortest_;
    Ref<TextInput> input_;
    Ref<Image> sign_;
    Ref<Button> ok_;
};

} // namespace game
