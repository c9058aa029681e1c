#include "client/net/handler/MailHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

MailHandler::MailHandler()
{
    for (const int head : {Protocol::S_MAIL_LIST, Protocol::S_SAVE_MAIL, Protocol::S_MAIL_DELETE, Protocol::S_MAIL_INFO, Protocol::S_MARK_MAIL, Protocol::S_NEW_MAIL})
        ProcessMessage::register_(head, [](const Value&) {});
}

} // namespace game
