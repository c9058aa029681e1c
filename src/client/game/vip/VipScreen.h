/*
 * Declares a screen whose parts stay null until `assetsLoaded` has built them.
 */
#pragma once

#include <array>
#include <vector>

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
}

namespace game {

class VipBtn;
class VipProgressBar;

/// The player's VIP points, levels and time.
class VipScreen : public BaseScreen {
public:
    VipScreen();

protected:
    void assetsLoaded() override;

private:
    // Indexes `values_` and the labels in `addStatus`, so both must keep this order; `Rows` stays
    // last because it serves as the count.
    enum Row { Remaining, Level, Points, NextLogin, Logins, Rows };

    void addItemButtons(double y);
    void addTiles(double y);
    void addStatus(double y);
    void openLevel(int level);
    void showTime();
    void showNumbers();
    void onPlayerData(const Value& data);

    Ref<VipProgressBar> bar_;
    std::vector<Ref<VipBtn>> tiles_;
    std::array<Ref<Label>, Rows> values_;
};

} // namespace game
