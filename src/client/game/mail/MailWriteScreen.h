#pragma once

#include <array>
#include <optional>
#include <string>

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
    using Letter = std::array<std::string, 3>;

    Ref<TextInput> addField(LayoutGroup& column, const char* icon, const char* name, double height);
    void send();
    void leave();
    Letter written() const;

    Ref<TextInput> addressee_, title_, content_;
    Letter sent_;                     ///< as the server got it
    std::optional<Letter> delivered_; ///< and has taken it
};

} // namespace game
