/*
 * Shows one chat channel and sends what the player says in it. `applyProperties` sets the channel,
 * and `assetsLoaded` then builds the page, with a title strip for the alliance channel alone.
 * Stored and newly received lines both go through `takeLines`, which keeps those of this channel.
 * A player without an alliance sees an invitation on the alliance channel and can't speak there.
 */
#include "client/game/chat/ChatScreen.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/NoAlliancePop.h"
#include "client/game/chat/ChatChannel.h"
#include "client/game/chat/ChatInput.h"
#include "client/game/chat/ChatPopup.h"
#include "client/game/datas/UIType.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Chat.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

// Named only as the argument of `screen` below, so a declaration is enough.
class MemberScreen;

SCREEN(ChatScreen, "chatScreen")

void ChatScreen::assetsLoaded()
{
    const bool ofAlliance = channel == ChatChannel::ALLIANCE;
    setTitle(ChatChannel::getChannelName(channel));
    createTalk(ofAlliance ? createStrip() : nullptr);

    _sceneManager.chatManager->on(ChatManager::RECEIVE_NEW_CHAT, this,
                                  [this](Event& event) { takeLines(linesOf(event), false); });

    if (ofAlliance && RoleData::allianceId.empty()) {
        const auto invitation = addNew<NoAlliancePop>();
        // Centres the invitation in the space above the input: with `inputTop()` at 800 and a
        // content 300 high, it starts at 250.
        invitation->setY((inputTop() - invitation->contentH) / 2);
    }
}

void ChatScreen::showStored()
{
    // The channel comes from outside and indexes `contents`, so a number out of range shows no
    // stored lines.
    if (channel >= 0 && channel <= ChatChannel::ALLIANCE)
        takeLines(_sceneManager.chatManager->contents[static_cast<std::size_t>(channel)], true);
}

Ref<TitleBar> ChatScreen::createStrip()
{
    const auto strip = make<TitleBar>(RoleData::allianceName);
    // Without an alliance there is no icon to show and no members to list, so the bare strip is
    // returned.
    if (RoleData::allianceId.empty())
        return strip;
    const auto symbol = strip->addNew<Icon>("");
    symbol->setSource(AllianceManager::getAllianceIconPath(RoleData::allianceIcon));
    symbol->setImgScale(0.5, 0.5);
    symbol->moveTo(12, 4);
    const auto members = MapUIUtils::createButtonBySkinLink("memberBtn", "memberBtn", {this, &ChatScreen::showMembers}, nullptr,
                                                            {}, AssetsTagInXml::CHAT);
    members->setName("members");
    addButton(*strip, members);
    return strip;
}

void ChatScreen::showMembers()
{
    _sceneManager.navManager->showScreen(screen<MemberScreen>(), {}, Value::object({{"eType", UIType::ALLIANCE_MEMBER}}));
}

void ChatScreen::takeLines(const ChatItemVO::Lines& lines, bool first)
{
    ChatItemVO::Lines own;
    std::copy_if(lines.begin(), lines.end(), std::back_inserter(own),
                 [this](const Ref<ChatItemVO>& line) { return line->channel == channel; });
    append(own, first);
}

bool ChatScreen::speak(const std::string& text)
{
    // Returns before anything is stored or sent; false tells the caller that the text wasn't
    // spoken.
    if (channel == ChatChannel::ALLIANCE && RoleData::allianceId.empty())
        return false;
    // Text for the city channel is filtered first. The same result is stored and sent, so the
    // player sees what the others get.
    const std::string said = channel == ChatChannel::CITY ? Utils::repleaceInvalidStr(text) : text;
    _sceneManager.chatManager->addMyMsg(ChatItemVO::mine(channel, said));
    Conn::send(Protocol::C_CHAT_SPEAK, {{"chinnal", channel}, {"msg", said}, {"to", ""}});
    return true;
}

void ChatScreen::touched(const Ref<ChatItemVO>& line)
{
    const auto popup = make<ChatPopup>(line);
    PopUpManager::addPopUp(popup, true, false);
    // Puts the lower edge of the pop-up on the upper edge of the input. Both heights are scaled:
    // at scale 1, an input 80 high puts the top 370 + 80 = 450 above the bottom of the stage.
    popup->setY(App::STAGE_HEIGHT - (ChatInput::HEIGHT + ChatPopup::HEIGHT) * scaleY());
}

} // namespace game
