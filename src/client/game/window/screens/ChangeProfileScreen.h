#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// Chooses another portrait for the player, and uses an item for it.
class ChangeProfileScreen : public BaseScreen {
public:
    ChangeProfileScreen();
    void applyProperties(const Value& properties) override { item = properties["item"]; }

    Value item; ///< that is used up

protected:
    void assetsLoaded() override;

private:
    void accept();

    Ref<List> grid_;
    Ref<Button> accept_;
};

} // namespace game
