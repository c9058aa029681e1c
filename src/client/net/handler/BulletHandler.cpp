#include "client/net/handler/BulletHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

BulletHandler::BulletHandler()
{
    for (const int head : {Protocol::S_UPDATE_BULLET_CD, Protocol::S_SEND_BULLET, Protocol::S_SEND_TRAP, Protocol::S_UPDATE_WOUNDED_SOLIDER})
        ProcessMessage::register_(head, [](const Value&) {});
}

} // namespace game
