#include "Pilot.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "Heads.h"
#include "Sight.h"
#include "client/App.h"
#include "client/baseUI/Loading.h"
#include "client/core/AppEvent.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/net/Conn.h"
#include "client/textures/HAssetsManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"
#include "runtime/device/Window.h"
#include "runtime/display/TextTarget.h"
#include "runtime/net/TcpSocket.h"

namespace pilot {
namespace {

using rt::Value;

constexpr double kFrameMs = 1000.0 / 30;
constexpr double kPatienceMs = 20000;

Value fine() { return Value::object({{"ok", true}}); }
Value failed(const std::string& why) { return Value::object({{"error", why}}); }

/// Words between blanks; "..." holds blanks and the escapes of JSON. A word that starts with { or [ takes the rest.
std::vector<std::string> wordsOf(std::string_view line)
{
    std::vector<std::string> words;
    std::size_t at = 0;
    while ((at = line.find_first_not_of(" \t\r", at)) != line.npos) {
        std::size_t end;
        if (line[at] == '{' || line[at] == '[') {
            words.emplace_back(line.substr(at));
            break;
        }
        if (line[at] == '"') {
            end = at + 1;
            while (end < line.size() && line[end] != '"')
                end += line[end] == '\\' ? 2 : 1;
            end = std::min(end + 1, line.size());
            const auto text = rt::json::read(line.substr(at, end - at));
            words.push_back("\"" + (text ? text->toText() : std::string(line.substr(at + 1))));
        } else {
            end = std::min(line.find_first_of(" \t\r", at), line.size());
            words.emplace_back(line.substr(at, end - at));
        }
        at = end;
    }
    return words;
}

double number(const std::vector<std::string>& words, std::size_t place)
{
    const double n = place < words.size() ? rt::num::parse(words[place]) : NAN;
    return std::isfinite(n) ? n : 0;
}

/// From top to bottom.
std::array<rt::Stage*, 2> stages() { return {&rt::Window::get().deviceStage(), &rt::Window::get().stage()}; }

std::string plain(const std::string& word) { return !word.empty() && word[0] == '"' ? word.substr(1) : word; }

/// The whole text, or one of its lines.
bool shows(const std::string& text, const std::string& wanted)
{
    return ("\n" + text + "\n").find("\n" + wanted + "\n") != std::string::npos;
}

Value message(int head, Value body) { return Value::list({nameOf(head), std::move(body)}); }

Value take(Value& list)
{
    Value taken = std::exchange(list, Value::list());
    return Value::object({{"ok", true}, {"messages", std::move(taken)}});
}

} // namespace

const std::map<std::string, Pilot::Command, std::less<>>& Pilot::commands()
{
    static const std::map<std::string, Command, std::less<>> all{
        {"tap", &Pilot::tap},     {"drag", &Pilot::drag},   {"pinch", &Pilot::pinch}, {"type", &Pilot::type},
        {"key", &Pilot::key},     {"run", &Pilot::run},     {"until", &Pilot::until}, {"tree", &Pilot::tree},
        {"texts", &Pilot::texts}, {"sent", &Pilot::sent},   {"received", &Pilot::received}, {"push", &Pilot::push},
        {"shot", &Pilot::shot},   {"away", &Pilot::away},   {"server", &Pilot::server},
    };
    return all;
}

void Pilot::made()
{
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    rt::Loop::reset(true);
    if (options_.server.empty())
        startServer();
    if (startError_.empty())
        launch();
}

Pilot::~Pilot() { close(); }

void Pilot::startServer()
{
    server::Options options;
    options.application = options_.application;
    options.state = options_.folder + "/server";
    options.guide = options_.guide;
    options.gamePort = gamePort_;
    options.servicePort = servicePort_;
    server_ = server::LocalServer::start(options);
    if (!server_) {
        startError_ = "the local server can't start; is " + options_.application + " packed?";
        return;
    }
    gamePort_ = server_->gamePort();
    servicePort_ = server_->servicePort();
}

void Pilot::launch()
{
    game::Conn::onSent = [this](int head, const std::string& text) {
        sentHeads_.push_back(head);
        sent_.push(message(head, rt::json::read(text).value_or(text)));
    };
    game::App::socket->on(game::AppEvent::CONN_ECHO, this, [this](rt::Event& event) {
        received_.push(message(event.data["head"].toInt(), event.data["data"]));
    });

    game::StartOptions start{.profile = options_.profile};
    start.application = options_.application;
    start.cache = options_.folder + "/cache";
    start.profile.storeFolder = options_.folder + "/store";
    start.account = options_.server.empty() ? "127.0.0.1:" + std::to_string(servicePort_) : options_.server;
    start.hidden = options_.hidden;
    game_ = game::Main::launch(start, startError_);
}

void Pilot::close()
{
    game::Conn::onSent = nullptr;
    if (game_)
        game_->quit();
    game_ = nullptr;
    if (server_)
        server_->dispose();
}

Value Pilot::command(std::string_view line)
{
    const Words words = wordsOf(line);
    if (words.empty() || words[0][0] == '#')
        return fine();
    if (!startError_.empty())
        return failed(startError_);
    const auto command = commands().find(words[0]);
    return command == commands().end() ? failed("no such command: " + words[0]) : (this->*command->second)(words);
}

void Pilot::frame() { rt::Loop::get().advance(kFrameMs); }

void Pilot::touchAt(rt::Point point)
{
    rt::Window::get().finger(0, rt::TouchPhase::Began, point);
    frame();
    frame();
    rt::Window::get().finger(0, rt::TouchPhase::Ended, point);
    frame();
    frame();
}

bool Pilot::findTarget(const std::string& word, rt::Point& point, std::string& error) const
{
    error = "nothing in sight shows " + word;
    for (rt::Stage* stage : stages()) {
        std::vector<SeenText> found;
        if (word[0] == '"') {
            found = textsOn(*stage);
            std::erase_if(found, [&](const SeenText& seen) { return !shows(seen.text, word.substr(1)); });
        } else if (rt::DisplayObject* object = stage->find(word.substr(1))) {
            found.push_back({word, seenPart(*object), object});
        }
        for (auto seen = found.rbegin(); seen != found.rend(); ++seen) {
            point = {seen->place.x + seen->place.width / 2, seen->place.y + seen->place.height / 2};
            if (!seen->place.empty() && reachable(*stage, *seen->object, point))
                return true;
            error = word + " is covered or out of sight";
        }
    }
    return false;
}

Value Pilot::tap(const Words& words)
{
    if (words.size() < 2)
        return failed("tap X Y, tap \"TEXT\" or tap #NAME");
    rt::Point point{number(words, 1), number(words, 2)};
    std::string error;
    if ((words[1][0] == '"' || words[1][0] == '#') && !findTarget(words[1], point, error))
        return failed(error);
    touchAt(point);
    return fine();
}

Value Pilot::drag(const Words& words)
{
    const rt::Point from{number(words, 1), number(words, 2)};
    const rt::Point to{number(words, 3), number(words, 4)};
    const int steps = std::max(1, static_cast<int>(number(words, 5) / kFrameMs));
    rt::Window& window = rt::Window::get();
    window.finger(0, rt::TouchPhase::Began, from);
    frame();
    for (int i = 1; i <= steps; ++i) {
        const double part = static_cast<double>(i) / steps;
        window.finger(0, rt::TouchPhase::Moved, {from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
        frame();
    }
    window.finger(0, rt::TouchPhase::Ended, to);
    frame();
    return fine();
}

Value Pilot::pinch(const Words& words)
{
    const rt::Point center{number(words, 1), number(words, 2)};
    const double factor = number(words, 3);
    if (!(factor > 0))
        return failed("pinch X Y FACTOR");
    constexpr int kSteps = 10;
    constexpr double kReach = 80;
    rt::Window& window = rt::Window::get();
    const double from = factor > 1 ? kReach / factor : kReach;
    for (int i = 0; i <= kSteps; ++i) {
        const double reach = from * std::pow(factor, static_cast<double>(i) / kSteps);
        const auto phase = i == 0 ? rt::TouchPhase::Began : rt::TouchPhase::Moved;
        window.finger(0, phase, {center.x - reach, center.y});
        window.finger(1, phase, {center.x + reach, center.y});
        frame();
    }
    const double end = from * factor;
    window.finger(0, rt::TouchPhase::Ended, {center.x - end, center.y});
    window.finger(1, rt::TouchPhase::Ended, {center.x + end, center.y});
    frame();
    return fine();
}

Value Pilot::type(const Words& words)
{
    rt::TextTarget* target = rt::TextTarget::focused();
    if (!target)
        return failed("nothing takes text; tap an input first");
    target->typed(words.size() > 1 ? plain(words[1]) : "");
    frame();
    return fine();
}

Value Pilot::key(const Words& words)
{
    const std::string name = words.size() > 1 ? words[1] : "";
    if (name == "back")
        rt::Window::get().back();
    else if (name == "enter" && rt::TextTarget::focused())
        rt::TextTarget::focused()->key(rt::TextTarget::Key::Return, false);
    else if (name == "backspace" && rt::TextTarget::focused())
        rt::TextTarget::focused()->key(rt::TextTarget::Key::Backspace, false);
    else
        return failed("key back, or enter and backspace in an input");
    frame();
    return fine();
}

Value Pilot::run(const Words& words)
{
    rt::Loop::get().advance(number(words, 1));
    return fine();
}

bool Pilot::waitFor(const std::function<bool()>& met)
{
    for (double waited = 0; !met(); waited += kFrameMs) {
        if (waited > kPatienceMs)
            return false;
        frame();
    }
    return true;
}

bool Pilot::idle() const
{
    const game::Game* root = game::Game::instance;
    return game::App::loginSucceedNum > 0 && !game::App::mainLoading && !game::Loading::isShown() && !game::App::sAssets->isLoading() &&
           root && !root->navigator->isTransitionActive() && rt::Loop::get().pendingWork() == 0;
}

Value Pilot::until(const Words& words)
{
    const std::string what = words.size() > 1 ? words[1] : "";
    const std::string which = words.size() > 2 ? plain(words[2]) : "";
    if (what == "sent") {
        const int head = headOf(which);
        const bool met = waitFor([&] { return std::find(sentHeads_.begin(), sentHeads_.end(), head) != sentHeads_.end(); });
        sentHeads_.clear();
        return met ? fine() : failed(which + " was not sent");
    }
    if (what == "text") {
        const auto shown = [&] {
            for (rt::Stage* stage : stages())
                for (const SeenText& seen : textsOn(*stage))
                    if (shows(seen.text, which))
                        return true;
            return false;
        };
        return waitFor(shown) ? fine() : failed("\"" + which + "\" did not appear");
    }
    if (what != "idle")
        return failed("until sent HEAD, until text \"TEXT\" or until idle");
    int quiet = 0;
    return waitFor([&] { return (quiet = idle() ? quiet + 1 : 0) > 5; }) ? fine() : failed("the game is still busy");
}

Value Pilot::tree(const Words&) { return Value::object({{"ok", true}, {"tree", treeOf(rt::Window::get().stage())}}); }

Value Pilot::texts(const Words&)
{
    Value list = Value::list();
    for (rt::Stage* stage : {&rt::Window::get().stage(), &rt::Window::get().deviceStage()})
        for (const SeenText& seen : textsOn(*stage))
            list.push(Value::list({seen.text, std::round(seen.place.x), std::round(seen.place.y), std::round(seen.place.width), std::round(seen.place.height)}));
    return Value::object({{"ok", true}, {"texts", list}});
}

Value Pilot::sent(const Words&) { return take(sent_); }
Value Pilot::received(const Words&) { return take(received_); }

Value Pilot::push(const Words& words)
{
    const int head = words.size() > 1 ? headOf(words[1]) : 0;
    const auto body = words.size() > 2 ? rt::json::read(words[2]) : Value::object();
    if (!server_ || head == 0 || !body)
        return failed(server_ ? "push HEAD JSON" : "only the local server can push");
    server_->push(head, *body);
    frame();
    return fine();
}

Value Pilot::shot(const Words& words)
{
    if (words.size() < 2)
        return failed("shot FILE");
    const std::string path = plain(words[1]);
    std::ofstream file(path, std::ios::binary);
    file << rt::Window::get().screenshot().encodePng();
    return file.flush() ? fine() : failed("can't write " + path);
}

Value Pilot::away(const Words& words)
{
    rt::Window::get().setActive(false);
    rt::Loop::get().advance(number(words, 1));
    rt::Window::get().setActive(true);
    frame();
    return fine();
}

Value Pilot::server(const Words& words)
{
    const std::string what = words.size() > 1 ? words[1] : "";
    if (what == "stop" && server_) {
        server_->dispose();
        server_ = nullptr;
    } else if (what == "start" && !server_ && servicePort_) {
        startServer();
    } else {
        return failed("server stop or server start, in turn");
    }
    frame();
    return startError_.empty() ? fine() : failed(std::exchange(startError_, {}));
}

} // namespace pilot
