#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// The materials that the player holds, as they are when the screen opens.
class MaterialStore : public BaseScreen {
public:
    MaterialStore();

protected:
    void assetsLoaded() override;

private:
    Value createRows() const;
};

} // namespace game
