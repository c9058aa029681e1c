#pragma once

#include <string>
#include <string_view>

#include "client/game/newbie/BaseGuideManager.h"
#include "runtime/display/Container.h"

namespace game {

/// Guides that explain a feature once.
class FirstGuideManager : public BaseGuideManager {
public:
    static FirstGuideManager& getInstance();

    static inline std::string tag; ///< of the guide that runs
    /// Whether the player has still to see the guide of a tag.
    static bool isFirst(std::string_view tag);
    /// Whether the guide of a tag leads the player now.
    static bool isRunning(std::string_view runningTag) { return getInstance().guide && tag == runningTag; }
    /// The player has seen the guide of a tag, and needn't see it again.
    void setComplete(const std::string& doneTag);

    Ref<Container> guide; ///< the overlay while one runs
    void over() { guide = nullptr; }
};

} // namespace game
