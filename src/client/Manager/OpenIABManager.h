#pragma once

#include "client/Manager/IIAPManager.h"

namespace game {

/// Purchases through the billing extension.
class OpenIABManager : public IIAPManager {
public:
    bool startRequestProductDetails = false; ///< a login has asked for the products

    void preloadProducts() override { startRequestProductDetails = true; }
};

} // namespace game
