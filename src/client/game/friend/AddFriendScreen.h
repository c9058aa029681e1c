#pragma once

#include <array>

#include "client/core/BaseScreen.h"

namespace game {

/// Answers those who ask to be friends, and finds others to ask.
class AddFriendScreen : public BaseScreen {
public:
    AddFriendScreen();

protected:
    void assetsLoaded() override;
    void onDispose() override;

private:
    std::array<Ref<Container>, 2> contents_; ///< each stays as it is while the other is shown
};

} // namespace game
