#pragma once

#include <functional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "client/Using.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Assets.h"

namespace game {

/// The atlases of the game. Those that screens or pop-ups asked for are remembered, and released together.
class HAssetsManager : public AssetManager {
public:
    static constexpr int SCREEN = 1;
    static constexpr int POP = 2;

    bool verbose = false; ///< tells the log of every file that has loaded

    /// Loads what a group lacks under the busy indicator, then calls on, always from the loop and
    /// never after `owner` has ended.
    void loadGroup(const std::string& tag, int type, Object* owner, std::function<void()> done);

    /// Remembers all names in these folders for `type`, and enqueues them.
    void addTempQueue(const std::vector<std::string>& files, int type);
    /// Releases what was loaded for screens (1) or pop-ups (2).
    void clearTempAtlas(int type);

protected:
    void loaded(const std::string& path) override;

private:
    struct Names {
        std::set<std::string> atlases, documents;
    };
    void tidyLater();
    Names* namesOf(int type);
    static void getFiles(const std::string& path, Names& names);

    Names screen_, pop_;
    int groupsLoading_ = 0;
    TimerId tidying_ = 0;
};

} // namespace game
