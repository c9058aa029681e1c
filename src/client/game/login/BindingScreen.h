#pragma once

#include <functional>
#include <string>

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
}

namespace game {

/// Ties the game to an e-mail address or to Facebook, and leads to other accounts and new games.
class BindingScreen : public BaseScreen {
public:
    BindingScreen();

    /// Shows what the account is bound to.
    void refresh() override;

protected:
    void assetsLoaded() override;

private:
    struct Row {
        Ref<Label> value;
        Ref<Button> button;
    };
    Row addRow(double y, const char* label, const char* bind, const char* icon, void (BindingScreen::*pressed)());
    Ref<Button> addButton(double x, const char* label, void (BindingScreen::*pressed)());
    static void showRow(const Row& row, const std::string& bound);

    void emailPressed();
    void facebookPressed();
    void switchPressed();
    void newGamePressed();

    static void refreshIfOpen(const Weak<BindingScreen>& self);
    static void unbindFacebook(const Weak<BindingScreen>& self);
    static void bindFacebook(const Weak<BindingScreen>& self, const std::string& id);
    /// Goes on at once when the game is bound, else when the player agrees to lose it.
    static void unlessLost(const char* warning, std::function<void()> go);

    Row email_, facebook_;
    Ref<Button> switchBtn_, newGameBtn_;
};

} // namespace game
