/*
 * Carries requests to the server and cuts the incoming byte stream back into messages. The
 * socket's events enter through one listener; arrived bytes pass through read, receive and decode,
 * which unpack a frame and hand it to the handlers. The position inside a frame lives in static
 * fields, so a frame may arrive in several pieces, and it must be cleared whenever the connection
 * changes. Requests pass a check for repetitions before they are framed. A lost connection ends in
 * an alert whose button logs in or restarts the game.
 */
#include "client/net/Conn.h"

#include <exception>
#include <vector>

#include "client/App.h"
#include "client/baseUI/Loading.h"
#include "client/core/AppEvent.h"
#include "client/core/Log.h"
#include "client/core/TimeSync.h"
#include "client/game/Game.h"
#include "client/game/login/AccountData.h"
#include "client/utils/Localization.h"
#include "protocol/Login.h"
#include "protocol/ShowLoadingMsg.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"
#include "runtime/net/TcpSocket.h"

namespace game {
namespace {

// Three integers of 4 bytes: size, head and error.
constexpr std::size_t kHeader = 12;
// A whole city with all its heroes and items has some 100 KB.
constexpr std::int32_t kLargestFrame = 2 << 20;
// Limits the text after unpacking, 16 MiB, since a small packed body can grow to many times its
// size.
constexpr std::size_t kLargestText = 16 << 20;
constexpr double kRepeatMs = 100;

// Held weakly: the list finds alerts that are still open but doesn't keep them alive.
std::vector<Weak<Alert>> alerts;

void restart() { Game::instance->resetGame(); }

/// A message that somebody can't read must not stop the ones behind it.
template <class Step> void guarded(int head, Step step)
{
    try {
        step();
    } catch (const std::exception& failure) {
        Log::add("Message failed:", head, failure.what());
    }
}

} // namespace

class Conn::SocketListener : public Object {
public:
    void connected() { Log::add("连接成功！"); }
    void closed() { onClose(); }
    void failed() { onIoError(); }
    void arrived() { read(); }
};

void Conn::init()
{
    // Static, so that the listener outlives this call; a local reference would let go of it at the
    // end of the function.
    static const Ref<SocketListener> listener = make<SocketListener>();
    App::socket->on("connect", listener.get(), &SocketListener::connected);
    App::socket->on("ioError", listener.get(), &SocketListener::failed);
    App::socket->on("close", listener.get(), &SocketListener::closed);
    App::socket->on("socketData", listener.get(), &SocketListener::arrived);
}

void Conn::connect()
{
    clearFrame(); // what the old connection left half-read is no part of the new one
    // Remembered for this connection, because App::inReLogin may have changed by the time onClose
    // asks.
    forRelogin_ = App::inReLogin;
    const std::string& host = App::accountData->serverIP;
    const int port = App::accountData->serverPort;
    App::socket->connect(host, port);
    Log::add("正在连接 " + host + ":" + std::to_string(port) + "......");
}

void Conn::send(int head, Value obj)
{
    if (ShowLoadingMsg::has(head)) {
        // Added before the text is written, so the mark is also part of what the repetition check
        // compares.
        if (obj.isObject())
            obj.set("removeloading", 1);
        Loading::show();
    }
    std::string text = json::write(obj);
    // Only the request sent last counts: A, B, A in quick succession all go out, while A, A sends
    // one. A dropped request doesn't restart the timer, so with equal requests at 0, 60 and 120 ms
    // the first and the third are sent.
    if (lastSendMsg_.head != 0 && lastSendMsg_.head == head && lastSendMsg_.text == text) {
        Log::add("----------忽略频繁请求------", head);
        Loading::hide();
        return;
    }

    Loop::get().cancel(sendInterval_);
    sendInterval_ = Loop::get().after(kRepeatMs, nullptr, [] { lastSendMsg_ = {}; });
    write(head, text);
    lastSendMsg_ = {head, std::move(text)};
}

// Goes past the loading screen and the repetition check, and leaves the remembered request as it
// was.
void Conn::sendSecure(int head, const Value& obj) { write(head, json::write(obj)); }

void Conn::write(int head, const std::string& text)
{
    if (head == 0)
        return;
    Log::add("----send " + std::to_string(head) + ":" + text);
    if (onSent)
        onSent(head, text);
    std::string frame;
    frame.reserve(8 + text.size());
    // The length counts the text alone. For `{}` it is 2, and the whole frame has 10 bytes.
    appendInt(frame, static_cast<std::int32_t>(text.size()));
    appendInt(frame, head);
    frame += text;
    if (!App::socket->write(frame))
        Log::add("Socket已断开，发消息失败");
}

void Conn::reset()
{
    clearFrame();
    closeAlerts();
}

void Conn::closeAlerts()
{
    // The list is emptied before anything closes, so closing an alert can't change the vector that
    // the loop walks through.
    const auto open = std::move(alerts);
    alerts.clear();
    for (const Weak<Alert>& alert : open)
        if (alert)
            alert->close();
}

void Conn::clearFrame()
{
    size_ = head_ = err_ = 0;
    isNewData_ = true;
}

void Conn::read()
{
    // This reference keeps the socket alive through the loop, even if a handler puts another in
    // App::socket.
    const Ref<TcpSocket> socket = App::socket;
    const std::uint64_t connection = socket->connection();
    // A handler may close the connection or open another; the rest of the old stream is then nobody's.
    while (socket->connected() && socket->connection() == connection) {
        if (isNewData_) {
            // With exactly 12 bytes it still waits; the header is taken once at least one byte of
            // the body is there.
            if (socket->bytesAvailable() <= kHeader)
                return;
            size_ = socket->readInt();
            head_ = socket->readInt();
            err_ = socket->readInt();
            // If 300 of 500 body bytes are there, the next call finds this false and goes on
            // waiting for the body instead of reading a header out of it.
            isNewData_ = false;
        }
        // Must come before the cast below, which would turn a negative size into a huge one.
        if (size_ < 0 || size_ > kLargestFrame) { // where the next frame begins can't be known any more
            Log::add("Impossible frame:", head_, size_);
            socket->close();
            onIoError();
            return;
        }
        if (socket->bytesAvailable() < static_cast<std::size_t>(size_))
            return;
        // Set before the handlers run, so that they find the reader at the border between two
        // frames if they reconnect or reset.
        isNewData_ = true;
        receive(head_, socket->readBytes(static_cast<std::size_t>(size_)));
    }
}

void Conn::receive(int head, std::string_view body)
{
    auto text = zlib::inflate(body, kLargestText);
    std::string line = "----rece " + std::to_string(head) + "(" + std::to_string(body.size()) + "bytes):";
    Log::add(std::move(text ? line.append(*text, 0, Log::LONGEST) : line.append("?")));
    if (!text || text->empty())
        return;
    if (const auto data = json::read(*text))
        decode(Value::object({{"head", head}, {"data", *data}}));
}

void Conn::decode(const Value& message)
{
    const int head = message["head"].toInt();
    // Each of the three steps is guarded by itself: a handler that throws doesn't keep the system
    // heads or the waiting screens from getting the message.
    if (processHandler)
        guarded(head, [&] { processHandler(message); });
    guarded(head, [&] { systemMessage(head, message["data"]); });
    guarded(head, [&] { echo(message); });
}

EventDispatcher& Conn::replies() { return *App::socket; }

void Conn::echo(const Value& message)
{
    const Ref<TcpSocket> socket = App::socket;
    // Those who wait for one head get the data alone, under a name such as `reply.7`; listeners to
    // the echo event get head and data.
    socket->dispatchWith(replyName(message["head"].toInt()), message["data"]);
    socket->dispatchWith(AppEvent::CONN_ECHO, message);
}

void Conn::systemMessage(int head, const Value& data)
{
    switch (head) {
    case Protocol::SYS_ERROR:
    case Protocol::SYS_REMOVE_LOADING: Loading::hide(); break;
    case Protocol::SYS_SYNC_TIME: TimeSync::sync(data["sys_time"].toNumber()); break;
    case Protocol::SYS_SEND_ERROR_MSG_TIP:
        showServerMessage(data["key"].toText());
        Loading::hide();
        break;
    default: break;
    }
}

void Conn::showServerMessage(const std::string& key)
{
    if (key == "equip_bage_full") // the screen that waits for it has its own words
        return;
    const bool ended = key == "user_relogine" || key == "Server_maintenance";
    // Closed before the alert opens, so read handles no further frames while the player looks at
    // it.
    if (ended)
        App::socket->close();
    showAlert(Msg(key), ended ? restart : std::function<void()>());
}

/// Above everything: a guide that covers the screen must not lock the player out.
void Conn::showAlert(const std::string& text, std::function<void()> confirmed)
{
    // Drops the entries of alerts that are gone, or the list would grow with each new one.
    std::erase_if(alerts, [](const Weak<Alert>& alert) { return !alert; });
    alerts.emplace_back(Alert::show(text, $("Alert"), {{$("OK"), std::move(confirmed)}}, true));
}

void Conn::onClose()
{
    // The login under way has no use for the old connection, but can't go on without its own.
    if (!App::appIsActivate || !App::inReLogin || forRelogin_)
        showAlert($("服务器已断开,请重新登录！"), restart);
    Log::add("服务器断开,请重新登录！");
}

void Conn::onIoError()
{
    // Who comes back to the game logs in again, but not before the first login.
    if (App::appIsActivate || App::loginSucceedNum == 0)
        showAlert($("服务器已断开,请重新登录！"), [] {
            // Asked when the button is pressed, not when the alert opens, as a login may have
            // succeeded in between.
            if (App::loginSucceedNum == 0)
                Game::instance->connectAndLogin();
            else
                restart();
        });
    Log::add("IOError");
}

} // namespace game
