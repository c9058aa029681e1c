/*
 * Connects the socket, sends the login request and announces success. `connectAndLogin` serves
 * both as the starting call and as the listener for `connect`: the first run opens the connection
 * and returns, and the event runs it again to log in.
 */
#include "client/game/login/Login.h"

#include "client/App.h"
#include "client/core/AppEvent.h"
#include "client/core/Log.h"
#include "client/game/login/AccountData.h"
#include "client/loading/MainLoading.h"
#include "client/net/Conn.h"
#include "client/utils/Localization.h"
#include "protocol/Login.h"
#include "runtime/device/Device.h"
#include "runtime/net/TcpSocket.h"

namespace game {
namespace {

Value loginRequest()
{
    const Profile& screen = Device::get().profile();
    return Value::object({
        {"username", App::accountData->uid},
        {"dv", std::to_string(screen.width) + " x " + std::to_string(screen.height)},
        {"dm", App::os.empty() ? Value() : Value(App::os)},
        {"ver", App::version},
        {"lang", App::lang},
        {"token", App::notificationTokenId},
    });
}

} // namespace

// `App::socket` must exist before a `Login` is made.
Login::Login() { App::socket->on("connect", this, &Login::connectAndLogin); }

void Login::connectAndLogin()
{
    if (!App::socket->connected()) {
        Log::add("----------start connect-------");
        Conn::connect();
        return;
    }
    if (App::mainLoading) {
        App::mainLoading->setTips(Localization::getString("正在获取游戏数据..."));
        App::mainLoading->setProgress(0.99);
    }
    // Registered before the request goes out, so that the reply finds its listener.
    Conn::onReply(Protocol::S_LOGIN_COMPLETE, this, &Login::loggedIn);
    Conn::send(Protocol::C_LOGIN, loginRequest());
}

void Login::loggedIn()
{
    // Each login registers anew, so the listener is taken off here to keep a later login from
    // being handled twice.
    Conn::offReply(Protocol::S_LOGIN_COMPLETE, this, &Login::loggedIn);
    ++App::loginSucceedNum;
    // The count and the flag are updated before the event, so its listeners see the new state.
    App::inReLogin = false;
    dispatchWith(AppEvent::LOGIN_SUCCEED);
}

} // namespace game
