#pragma once

#include <array>
#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class ToggleButton;
}

namespace game {

class NotifierNum;

/// The bar at the bottom of the hub.
class ChatPanelTabs : public Container {
public:
    static constexpr const char* CHAT_TABS_CLICK = "chatTabsClick"; ///< with the new index
    static constexpr double HEIGHT = 80;

    int index() const { return index_; }
    void setIndex(int index);
    std::string getSelectedLabel() const;
    /// The number of players who ask to be friends.
    void showRequestNum();

protected:
    void made() override;

private:
    void createTab(int number);

    int index_ = 0;
    std::array<Ref<ToggleButton>, 3> tabs_;
    Ref<NotifierNum> requests_;
};

} // namespace game
