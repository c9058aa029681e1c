#include "client/net/handler/MailHandler.h"

#include "client/net/Protocol.h"

namespace game {

MailHandler::MailHandler()
{
    ignore({Protocol::S_MAIL_LIST, Protocol::S_SAVE_MAIL, Protocol::S_MAIL_DELETE, Protocol::S_MAIL_INFO, Protocol::S_MARK_MAIL,
            Protocol::S_NEW_MAIL});
}

} // namespace game
