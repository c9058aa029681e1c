#pragma once

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

/// Logs in at the game server that the account service named. Sends "loginSucceed" when the server is done.
class Login : public EventDispatcher {
public:
    Login();

    /// Connects first where there is no connection.
    void connectAndLogin();

private:
    void loggedIn();
};

} // namespace game
