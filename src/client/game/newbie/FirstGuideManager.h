#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Guides that explain a feature once.
class FirstGuideManager : public EventDispatcher {
public:
    static FirstGuideManager& getInstance();

    Ref<Container> guide; ///< the overlay while one runs
    void over() { guide = nullptr; }
};

} // namespace game
