#include "client/net/handler/FriendHandler.h"

#include "client/net/Protocol.h"

namespace game {

FriendHandler::FriendHandler()
{
    ignore({Protocol::S_REQUEST_LIST, Protocol::S_FRIEND_LIST, Protocol::S_BLACK_LIST, Protocol::S_CHATPLAYER_LIST,
            Protocol::S_TOP_CHAT, Protocol::S_TOP_FRIEND, Protocol::S_FRIENDREQUEST_NOTICE});
}

} // namespace game
