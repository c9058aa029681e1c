#pragma once

#include <set>
#include <string>
#include <string_view>

#include "client/game/newbie/BaseGuideManager.h"

namespace game {

/// Guides that explain a feature once.
class FirstGuideManager : public BaseGuideManager {
public:
    static FirstGuideManager& getInstance();

    static inline std::string tag; ///< of the guide that runs
    /// Whether the player has still to see the guide of a tag; new players see them after their own.
    static bool isFirst(std::string_view tag);
    /// Whether the guide of a tag leads the player now.
    static bool isRunning(std::string_view runningTag) { return getInstance().step != 0 && tag == runningTag; }
    /// The player has seen the guide of a tag, and needn't see it again.
    void setComplete(const std::string& doneTag);
    void over();

protected:
    std::unique_ptr<BaseGuide> createControl() const override;
    void save() override;
    bool isReady() override;
    void inited() override;
    void onGuideBtn() override;
    void onLost() override { over(); }

private:
    int flag() const;
    void tellServer() const;

    /// Tags that the server knows as done already. They count as first until the guide has ended.
    std::set<std::string> shown_;
};

} // namespace game
