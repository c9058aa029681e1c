#pragma once

#include "client/core/BaseManager.h"

namespace game {

class Navigator;

/// Opens and closes the screens of the navigator.
class NavManager : public BaseManager {
public:
    NavManager();
    ~NavManager() override;

    /// Closes every screen.
    void destoryNav();

private:
    Ref<Navigator> navigator_;
};

} // namespace game
