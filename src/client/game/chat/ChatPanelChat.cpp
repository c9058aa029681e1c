#include "client/game/chat/ChatPanelChat.h"

#include "client/Manager/ChatManager.h"
#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/FriendManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatChannel.h"
#include "client/game/chat/ChatLooks.h"
#include "client/game/chat/ChatRoomScreen.h"
#include "client/game/chat/ChatScreen.h"
#include "client/game/chat/PlayerRow.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kWidth = 640, kText = 520, kNews = 50;
constexpr std::uint32_t kUnread = 0x00FF00;

SceneManager& managers() { return SceneManager::getInstance(); }

Value row(int type, Value data = {}) { return Value::object({{"type", type}, {"data", std::move(data)}}); }

std::string spoken(const Ref<ChatItemVO>& line, bool withTag)
{
    return line ? chatLooks::vip(*line) + TextField::escape(chatLooks::speaker(*line, withTag)) + line->ShowContent() : "";
}

std::string newestOf(int channel)
{
    const Ref<ChatItemVO> line = managers().chatManager->getLastContent(channel);
    if (channel == ChatChannel::CITY)
        return spoken(line, false);
    if (RoleData::allianceId.empty())
        return TextField::escape($("你还没有加入联盟!"));
    return line && !line->alliance.empty() ? spoken(line, true) : "";
}

Ref<DisplayObject> makeRow(const Value& row)
{
    const int type = row["type"].toInt();
    const Value& data = row["data"];
    const bool isNew = type == ChatPanelChat::PARTNER && data["read"].toInt() == 0;
    const auto text = chatLooks::row(isNew ? kText - kNews : kText, {.size = 20, .color = ink::TEXT});
    if (type == ChatPanelChat::PARTNER) {
        text->setText(data["msg"].toText());
        const Ref<DisplayObject> news = isNew ? DisplayUtil::createLabel("new", {.color = kUnread, .bold = true}) : nullptr;
        return playerRow::create(playerRow::portrait(data["icon"].toInt()), data["role"].toText(), text, news);
    }
    const auto* room = data.native<ChatRoomData>();
    text->setMarkup(room ? spoken(managers().chatRoomManager->getLastContent(room->uid), true) : newestOf(type));
    return playerRow::create(MapUIUtils::createImage("channel_" + std::to_string(type), nullptr, AssetsTagInXml::CHAT),
                             room ? room->name : ChatChannel::getChannelName(type), text);
}

} // namespace

void ChatPanelChat::made()
{
    Container::made();
    list_ = addNew<List>();
    list_->resize(kWidth, height_);
    list_->setRowContent(&makeRow);
    DisplayUtil::onRowTapped(*list_, &ChatPanelChat::open);
}

void ChatPanelChat::enteredStage()
{
    Container::enteredStage();
    setListData();
}

void ChatPanelChat::setListData()
{
    Value rows = Value::list({row(ChatChannel::CITY), row(ChatChannel::ALLIANCE)});
    for (const Ref<ChatRoomData>& room : managers().chatRoomManager->getRoomDatas())
        rows.push(row(ChatChannel::CHAT_ROOM, room));
    for (const Value& partner : managers().friendManager->chatPlayerList.items())
        rows.push(row(PARTNER, partner));
    list_->setDataProvider(rows);
}

void ChatPanelChat::open(const Value& row)
{
    const Value& data = row["data"];
    switch (const int type = row["type"].toInt()) {
    case PARTNER:
        return managers().friendManager->openChatScreen(Value::object({{"toRole", data["username"]}, {"role", data["role"]}}));
    case ChatChannel::CHAT_ROOM: return ChatRoomScreen::open(Ref<ChatRoomData>(data.native<ChatRoomData>()));
    default: managers().navManager->showScreen(screen<ChatScreen>(), {}, Value::object({{"channel", type}}));
    }
}

} // namespace game
