#include "client/Manager/ChatRoomManager.h"

#include "client/net/Conn.h"
#include "client/net/Protocol.h"

namespace game {

void ChatRoomManager::requestChatroomHistoryMsg(int page) { Conn::send(Protocol::C_CHATROOM_HISTORY_MSG, {{"page", page}}); }

} // namespace game
