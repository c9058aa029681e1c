#pragma once

#include "client/game/alliance/store/GoodsScreen.h"

namespace game {

/// What the alliance has in stock, for the player's loyalty.
class AllianceStoreInfoScreen : public GoodsScreen {
public:
    AllianceStoreInfoScreen();

    void updateLoyalty();

protected:
    void assetsLoaded() override;

private:
    void takeStore(const Value& data);
};

} // namespace game
