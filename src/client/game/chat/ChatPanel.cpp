#include "client/game/chat/ChatPanel.h"

#include "client/Manager/FriendManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/chat/ChatPanelChat.h"
#include "client/game/chat/ChatPanelFriend.h"
#include "client/game/chat/ChatPanelRoom.h"
#include "client/game/chat/ChatPanelTabs.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/newbie/GuideStep.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"

namespace game {

SCREEN(ChatPanel, "chatPanel")

void ChatPanel::openFriends()
{
    index = FRIENDS;
    // A hub that is known keeps its way back: from one of its own screens it would lead in a circle.
    SceneManager::getInstance().navManager->showServingScreen(screen<ChatPanel>(), Game::instance->navigator->activeScreenID(),
                                                              {});
}

void ChatPanel::made()
{
    ChatBaseScreen::made();
    if (_sceneManager.friendManager->friendList.isNull())
        SendMessage::sendFriendList();
}

void ChatPanel::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    startRenameGuide();
    tabs_ = addNew<ChatPanelTabs>();
    const double room = h() - ChatPanelTabs::HEIGHT;
    tabs_->setY(room);
    tabs_->setIndex(index);
    tabs_->on(ChatPanelTabs::CHAT_TABS_CLICK, this, &ChatPanel::changeTabs);
    panes_ = {make<ChatPanelChat>(room), make<ChatPanelFriend>(room), make<ChatPanelRoom>(room)};
    changeTabs();
}

void ChatPanel::startRenameGuide() const
{
    if (!FirstGuideManager::isFirst(GuideStep::CHAT_RENAME))
        return;
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    FirstGuideManager::tag = GuideStep::CHAT_RENAME;
    if (RoleData::isRenamed || _sceneManager.itemManager->getItemNumber(ItemEffectType::RENAME_ITEM_ID) == 0)
        guide.setComplete(GuideStep::CHAT_RENAME);
    else
        guide.show(GuideStep::S22, 1);
}

void ChatPanel::changeTabs()
{
    index = tabs_->index();
    setTitle(tabs_->getSelectedLabel());
    for (std::size_t i = 0; i < panes_.size(); ++i)
        if (static_cast<int>(i) != index)
            panes_[i]->removeFromParent();
        else if (!panes_[i]->parent())
            add(panes_[i]);
}

} // namespace game
