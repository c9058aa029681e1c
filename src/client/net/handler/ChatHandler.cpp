#include "client/net/handler/ChatHandler.h"

#include "client/net/Conn.h"
#include "client/net/Protocol.h"

namespace game {

ChatHandler::ChatHandler()
{
    share(Protocol::S_PLAYER_DATA, &ChatHandler::takeRooms);
    ignore({Protocol::S_CHAT_MSG, Protocol::S_CHATROOM_DATA, Protocol::S_RECEIVE_CHATROOM_MSG, Protocol::S_PRIVATE_CHAT,
            Protocol::S_CHATROOM_DISMISS, Protocol::S_CHATROOM_KICKOUT, Protocol::S_CHATROOM_QUIT, Protocol::S_CHATROOM_INVITE,
            Protocol::S_SHARE_BATTLE_LOG, Protocol::S_SHARE_POSITION, Protocol::S_ADDFRIEND_SUCCESS});
}

void ChatHandler::takeRooms(const Value& data)
{
    if (!data["chatroom"].empty())
        Conn::send(Protocol::C_CHATROOM_DATA, Value::object());
}

} // namespace game
