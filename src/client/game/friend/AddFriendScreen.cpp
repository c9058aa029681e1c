/*
 * Puts two contents under a pair of tabs and has one of them on the screen at a time. Both are
 * made at the start and only attached or removed when the tab changes.
 */
#include "client/game/friend/AddFriendScreen.h"

#include "client/baseUI/ScreenTabs.h"
#include "client/game/friend/FriendRequestContent.h"
#include "client/game/friend/FriendSearchContent.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(AddFriendScreen, "addFriendScreen")

AddFriendScreen::AddFriendScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("添加好友")); }

void AddFriendScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const double room = h() - ScreenTabs::HEIGHT;
    contents_ = {make<FriendRequestContent>(room), make<FriendSearchContent>(room)};
    for (const auto& content : contents_)
        content->setY(ScreenTabs::HEIGHT);
    addNew<ScreenTabs>(std::vector<std::string>{$("好友请求"), $("Search")}, [this](int index) {
        // With two contents, 1 - index is the other one: tab 1 removes content 0 and adds content
        // 1.
        contents_[static_cast<std::size_t>(1 - index)]->removeFromParent();
        add(contents_[static_cast<std::size_t>(index)]);
    });
    add(contents_[0]);
}

void AddFriendScreen::onDispose()
{
    // The content that isn't shown has no parent to dispose it, so both are disposed here. They
    // are null if assetsLoaded hasn't run.
    for (const auto& content : contents_)
        if (content)
            content->dispose();
    BaseScreen::onDispose();
}

} // namespace game
