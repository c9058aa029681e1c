#pragma once

#include <string>
#include <string_view>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Guides that explain a feature once.
class FirstGuideManager : public EventDispatcher {
public:
    static FirstGuideManager& getInstance();

    static inline std::string tag; ///< of the guide that runs
    /// Whether the player has still to see the guide of a tag.
    static bool isFirst(std::string_view tag);
    /// Shows a record of the guides.
    void show(int, int) {}

    Ref<Container> guide; ///< the overlay while one runs
    void over() { guide = nullptr; }
};

} // namespace game
