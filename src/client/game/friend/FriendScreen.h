#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class NotifierNum;
class ScreenTabs;
class TickList;

/// Talks, friends and blocked players, several of whom can be dealt with at once.
class FriendScreen : public BaseScreen {
public:
    FriendScreen();

protected:
    Ref<Header> createHeaderFactory() override;
    void assetsLoaded() override;

private:
    const Value& entries() const; ///< of the tab
    void changeTab(int type);
    void setActions();
    void showEntries();
    void showUnread();
    void showRequests();
    void tapped(const Value& entry) const;

    int type_;
    Ref<ScreenTabs> tabs_;
    Ref<TickList> list_;
    Ref<NotifierNum> requests_;
};

} // namespace game
