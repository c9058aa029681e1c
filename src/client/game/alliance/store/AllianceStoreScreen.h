#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// The way into the alliance's store, its goods and its records.
class AllianceStoreScreen : public BaseScreen {
public:
    AllianceStoreScreen();

protected:
    void assetsLoaded() override;
};

} // namespace game
