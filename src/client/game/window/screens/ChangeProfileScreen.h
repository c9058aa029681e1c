#pragma once

#include <string>

#include "client/core/BaseScreen.h"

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
    void use(const std::string& portrait);
};

} // namespace game
