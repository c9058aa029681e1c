#include "client/game/chat/ChatPanelRoom.h"

#include "client/Manager/ChatRoomManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatRoomMemberSelecteScreen.h"
#include "client/game/chat/ChatRoomScreen.h"
#include "client/game/chat/PictureRow.h"
#include "client/game/chat/PlayerRow.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kWidth = 640;

ChatRoomManager& rooms() { return *SceneManager::getInstance().chatRoomManager; }

void createRoom()
{
    if (rooms().chatRoomNum() < ChatRoomManager::MAX_CHAT_ROOM_NUM)
        ChatRoomMemberSelecteScreen::open(nullptr);
    else
        Alerts::tell($("您加入的聊天室已达到上限，不能创建聊天室"));
}

Ref<DisplayObject> makeRow(const Value& row)
{
    const auto* room = row.native<ChatRoomData>();
    return playerRow::create(playerRow::portrait(room->ownerIcon), room->name);
}

} // namespace

void ChatPanelRoom::made()
{
    Container::made();
    addNew<PictureRow>("createRoom", $("创建聊天室"), &createRoom);
    title_ = addNew<TitleBar>("", 24);
    title_->setY(PictureRow::HEIGHT);
    const double top = title_->y() + title_->height();
    list_ = addNew<List>();
    list_->setDataProvider(Value::list());
    list_->setY(top);
    list_->resize(kWidth, height_ - top);
    list_->setRowContent(&makeRow);
    DisplayUtil::onRowTapped(*list_,
                             [](const Value& row) { ChatRoomScreen::open(Ref<ChatRoomData>(row.native<ChatRoomData>())); });
    empty_ = add(DisplayUtil::createEmptyNote($("您还没有加入任何聊天室"), top + 100));
    showRooms();
    rooms().on(ChatRoomManager::CHATROOM_DATA_CHANGED_EVENT, this, &ChatPanelRoom::showRooms);
}

void ChatPanelRoom::showRooms()
{
    Value rows = Value::list();
    for (const Ref<ChatRoomData>& room : rooms().getRoomDatas())
        rows.push(room);
    title_->setTitle($("聊天室列表 ({0}/{1})", rows.size(), ChatRoomManager::MAX_CHAT_ROOM_NUM));
    empty_->setVisible(rows.empty());
    list_->dataProvider()->setRows(std::move(rows));
    list_->dataProvider()->updateAll();
}

} // namespace game
