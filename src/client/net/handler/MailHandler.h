/*
 * Binds the server's mail messages to receivers that update the mail manager, with one shared
 * helper to refresh the list screen.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The mail box.
class MailHandler : public AbstractHandler {
public:
    MailHandler();

private:
    void receiveMailListHandler(const Value& message);
    void receiveSaveMail(const Value& message);
    void receiveDeleteMail(const Value& message);
    void receiveMarkHandler(const Value& message);
    void receiveNewMailHandler(const Value& message);
    void showList();
};

} // namespace game
