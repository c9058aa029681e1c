#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// Items that hurry a march in a war, also an ally's.
class WarSpeedUpScreen : public BaseScreen {
public:
    WarSpeedUpScreen();

    Value param; ///< effectType, itemType and armyId

    void applyProperties(const Value& properties) override { param = properties["param"]; }

protected:
    void assetsLoaded() override;

private:
    void showItems();
    void takeCounts(const Value& data);
    void use(const Value& item);

    Ref<List> list_;
};

} // namespace game
