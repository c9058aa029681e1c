#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class TextInput;
}

namespace game {

/// Writes another notice for the alliance.
class ChangeNoticeScreen : public BaseScreen {
public:
    ChangeNoticeScreen();

protected:
    void assetsLoaded() override;

private:
    Ref<TextInput> input_;
};

} // namespace game
