#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class TextInput;
}

namespace game {

/// Writes a letter to a player, or with `toAllMember` to the whole alliance.
class MailWriteScreen : public BaseScreen {
public:
    MailWriteScreen();

    void applyProperties(const Value& properties) override { toAllMember = properties["toAllMember"].toFlag(); }
    void updateView() override;
    void onBackButton() override;

    bool toAllMember = false;

protected:
    void assetsLoaded() override;

private:
    Ref<TextInput> addField(LayoutGroup& column, const char* icon, const char* name, double height);
    void send();

    Ref<TextInput> addressee_, title_, content_;
};

} // namespace game
