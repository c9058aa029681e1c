#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class TabBar;
}

namespace game {

class NotifierNum;

/// The large tabs at the top of a screen, between two strips.
class ScreenTabs : public Container {
public:
    static constexpr double HEIGHT = 76;

    /// `choose` is called with the index of each tab that the player turns to.
    ScreenTabs(std::vector<std::string> labels, std::function<void(int index)> choose);

    int selectedIndex() const;
    void setSelectedIndex(int index);  ///< quietly
    void setBadge(int index, int num); ///< in the corner of a tab

protected:
    void made() override;

private:
    std::vector<std::string> labels_;
    std::function<void(int)> choose_;
    Ref<TabBar> tabs_;
    std::vector<Ref<NotifierNum>> badges_;
};

} // namespace game
