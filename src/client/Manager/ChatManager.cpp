/*
 * Keeps the latest chat lines in one list per channel and tells the windows about new ones. Lines
 * from the server and the player's own both pass through announce, which stores them and sends an
 * event with just those that were stored. Shared battle reports are held apart from the lines and
 * are dropped when another player logs in.
 */
#include "client/Manager/ChatManager.h"

#include <algorithm>
#include <iterator>

#include "client/Manager/FriendManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatChannel.h"

namespace game {

class BattleLogScene;

// The net manager must already exist when this is constructed.
ChatManager::ChatManager()
{
    _sceneManager.netManager->on(NetManager::ANOTHER_PLAYER, this,
                                 [this](Event&) { shareBattleLogMailInfoManager = Value::object(); });
}

void ChatManager::addContents(const Value& lines, int shareType)
{
    if (lines.empty())
        return;
    // Taken before anything is stored, and true only while all channels are empty; one private
    // line is enough to make it false. Private talk looks at its own channel alone.
    const bool own = std::all_of(contents.begin(), contents.end(), [](const auto& channel) { return channel.empty(); });
    ChatItemVO::Lines taken;
    if (shareType == ChatItemVO::SHARE_NONE)
        taken = ChatItemVO::read(lines, own);
    else if (!_sceneManager.friendManager->isBlocked(lines[0]["senderusername"].toText()))
        taken = {ChatItemVO::of(lines[0], shareType)};
    announce(RECEIVE_NEW_CHAT, taken);
}

void ChatManager::addPrivateContent(const Value& lines)
{
    announce(RECEIVE_PRIVATE_NEW_CHAT, ChatItemVO::read(lines, contents[ChatChannel::PRIVATE].empty()));
}

void ChatManager::announce(const char* event, const ChatItemVO::Lines& lines)
{
    ChatItemVO::Lines stored;
    std::copy_if(lines.begin(), lines.end(), std::back_inserter(stored), [this](const auto& line) { return store(line); });
    // The names are compared as text, since equal literals need not share an address.
    if (!stored.empty() || event == std::string_view(RECEIVE_PRIVATE_NEW_CHAT))
        dispatchWith(event, ChatItemVO::announced(stored));
}

// A channel number outside the array is refused, which also keeps the line out of the event.
// Trimming comes after the new line is added: the 50th line makes the oldest 20 go, and 30 stay.
bool ChatManager::store(const Ref<ChatItemVO>& line)
{
    if (line->channel < 0 || line->channel >= static_cast<int>(contents.size()))
        return false;
    auto& lines = contents[line->channel];
    lines.push_back(line);
    if (lines.size() >= MAX_CHAT_ITEM)
        lines.erase(lines.begin(), lines.begin() + DEL_CHAT_NUM);
    return true;
}

void ChatManager::dropBlocked()
{
    for (auto& channel : contents)
        ChatItemVO::dropBlocked(channel);
    // Sent directly, because announce would hold back this event when it has no lines.
    dispatchWith(RECEIVE_NEW_CHAT, ChatItemVO::announced({}));
}

void ChatManager::clearPrivateContent() { contents[ChatChannel::PRIVATE].clear(); }

// Sends no event, so a window that shows the channel is not told.
void ChatManager::forgetAllianceTalk() { contents[ChatChannel::ALLIANCE].clear(); }

Ref<ChatItemVO> ChatManager::getLastContent(int channel) const
{
    return channel >= 0 && channel < static_cast<int>(contents.size()) ? ChatItemVO::lastSpoken(contents[channel]) : nullptr;
}

void ChatManager::showBattleLogScene(const std::string& mailId)
{
    _sceneManager.navManager->showScreen(screen<BattleLogScene>(), {}, Value::object({{"battleLogMailId", mailId}}));
}

} // namespace game
