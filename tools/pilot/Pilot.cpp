/*
 * Plays the game by text commands, against a local server of its own or one at a given address.
 * command cuts a line into words and looks up the method for the first; the methods act on the
 * window, the game or the server and advance the loop by hand, so waiting is counted in the loop's
 * time. made has to run first, as it sets the clock, then starts the server and then the game.
 * Messages gather in sent_ and received_ until a command takes them. Answers are objects with "ok"
 * or "error".
 */
#include "Pilot.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

#include "Heads.h"
#include "Plots.h"
#include "Second.h"
#include "Sight.h"
#include "client/App.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/Loading.h"
#include "client/core/AppEvent.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/Game.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/textures/HAssetsManager.h"
#include "localserver/alliances/Fellows.h"
#include "localserver/rules/Player.h"
#include "localserver/social/Neighbours.h"
#include "localserver/world/World.h"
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
// Measured in time of the loop, about 600 frames, however fast they are computed.
constexpr double kPatienceMs = 20000;

/// What a resident does for the player's alliance at once.
const std::map<std::string, bool (server::Fellows::*)(server::Player&)> kFellows{
    {"apply", &server::Fellows::apply}, {"ask", &server::Fellows::ask},     {"help", &server::Fellows::help},
    {"send", &server::Fellows::send},   {"give", &server::Fellows::give},   {"join", &server::Fellows::join},
    {"rally", &server::Fellows::rally}, {"stock", &server::Fellows::stock}, {"buy", &server::Fellows::buy}};

/// What somebody who lives near the player does at once.
const std::map<std::string, bool (server::Neighbours::*)(server::Player&)> kNeighbours{
    {"speak", &server::Neighbours::speak}, {"befriend", &server::Neighbours::befriend}};

Value fine() { return Value::object({{"ok", true}}); }
Value failed(const std::string& why) { return Value::object({{"error", why}}); }

/// Words between blanks; "..." holds blanks and the escapes of JSON. A word that starts with { or [ takes the rest.
std::vector<std::string> wordsOf(std::string_view line)
{
    // No word comes out empty: even "" leaves its opening quote. Callers may therefore look at the
    // first character of each word.
    std::vector<std::string> words;
    std::size_t at = 0;
    while ((at = line.find_first_not_of(" \t\r", at)) != line.npos) {
        std::size_t end;
        // JSON has blanks of its own, so the rest of the line stays in one piece and no word can
        // follow it.
        if (line[at] == '{' || line[at] == '[') {
            words.emplace_back(line.substr(at));
            break;
        }
        // The opening quote stays in the word as a mark and the closing one goes, so that tap can
        // tell the text "5" from the number 5. plain takes the mark off again.
        if (line[at] == '"') {
            end = at + 1;
            while (end < line.size() && line[end] != '"')
                end += line[end] == '\\' ? 2 : 1;
            end = std::min(end + 1, line.size());
            const auto text = rt::json::read(line.substr(at, end - at));
            // If the quoted part can't be read as JSON, for example without its closing quote, the
            // raw characters behind the quote are used.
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
    // A word that is missing, unreadable or infinite counts as 0, so commands that need a real
    // number have to rule out 0 themselves.
    const double n = place < words.size() ? rt::num::parse(words[place]) : NAN;
    return std::isfinite(n) ? n : 0;
}

/// From top to bottom.
std::array<rt::Stage*, 2> stages() { return {&rt::Window::get().deviceStage(), &rt::Window::get().stage()}; }

std::string plain(const std::string& word) { return !word.empty() && word[0] == '"' ? word.substr(1) : word; }

// For messages: gives a quoted word its closing quote back and leaves others as they are.
std::string quoted(const std::string& word) { return word[0] == '"' ? word + '"' : word; }

rt::Point middleOf(const rt::Rect& area) { return {area.x + area.width / 2, area.y + area.height / 2}; }

/// The whole text, or one of its lines.
bool shows(const std::string& text, const std::string& wanted)
{
    // With line breaks around both, only whole lines match: "OK" is found in a text whose second
    // line is "OK", but not in "OKAY".
    return ("\n" + text + "\n").find("\n" + wanted + "\n") != std::string::npos;
}

/// Writes each value into its place; null takes a key away.
void merge(Value into, const Value& changes)
{
    // `into` is a handle, so the caller's object changes. Objects are merged key by key and
    // anything else is replaced: {"a": {"b": 1, "c": 2}} with {"a": {"b": null}} becomes {"a":
    // {"c": 2}}.
    for (std::size_t i = 0; i < changes.size(); ++i) {
        const std::string_view key = changes.keyAt(i);
        const Value& change = changes.valueAt(i);
        if (change.isNull())
            into.remove(key);
        else if (change.isObject() && into[key].isObject())
            merge(into[key], change);
        else
            into.set(key, change);
    }
}

/// What is stored of a player, with his marches.
Value stateOf(const server::Player& player)
{
    Value marches = Value::object();
    for (const server::March* march : std::as_const(player.server.world().marches).of(player.uid))
        marches.set(march->id, march->saved());
    // The clone keeps the marches, which the world holds, out of the player's own state.
    Value state = player.state.read().clone();
    state.set("marches", marches);
    return state;
}

Value message(int head, Value body) { return Value::list({nameOf(head), std::move(body)}); }

Value take(Value& list)
{
    // An empty list takes the place of the old one, so each message is told once.
    Value taken = std::exchange(list, Value::list());
    return Value::object({{"ok", true}, {"messages", std::move(taken)}});
}

} // namespace

const std::map<std::string, Pilot::Command, std::less<>>& Pilot::commands()
{
    static const std::map<std::string, Command, std::less<>> all{
        {"tap", &Pilot::tap},         {"drag", &Pilot::drag},       {"pinch", &Pilot::pinch},       {"type", &Pilot::type},
        {"key", &Pilot::key},         {"run", &Pilot::run},         {"until", &Pilot::until},       {"tree", &Pilot::tree},
        {"texts", &Pilot::texts},     {"sent", &Pilot::sent},       {"received", &Pilot::received}, {"push", &Pilot::push},
        {"shot", &Pilot::shot},       {"away", &Pilot::away},       {"server", &Pilot::server},     {"open", &Pilot::open},
        {"account", &Pilot::account}, {"relogin", &Pilot::relogin},
    };
    return all;
}

Pilot::Pilot(Options options) : options_(std::move(options)) {}

void Pilot::made()
{
    // The 0 keeps a driver that the environment already names; only without one does the game run
    // without screen and sound.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    // The clock comes from the options, else from the file that the last run left, else it is this
    // fixed time. If there is no file nothing is extracted and the default stays.
    std::int64_t clock = options_.clock ? options_.clock : 1'700'000'000'000;
    if (!options_.clock)
        std::ifstream(clockFile()) >> clock;
    // `closed` is added on top, so the game wakes up as if it had been shut for that many
    // milliseconds.
    rt::Loop::reset(true, clock + static_cast<std::int64_t>(options_.closed));
    if (options_.server.empty())
        startServer();
    // A server that did not start leaves its reason in startError_. The game is then not launched,
    // and command answers with that reason.
    if (startError_.empty())
        launch();
}

Pilot::~Pilot()
{
    // The second player leaves while the server is still there. The clock is written last, so that
    // the next run goes on from where this one really ended.
    second_ = nullptr;
    close();
    std::ofstream(clockFile()) << rt::Loop::get().wallNow();
}

void Pilot::startServer()
{
    server::Options options;
    options.application = options_.application;
    options.state = options_.folder + "/server";
    options.guide = options_.guide;
    // The ports of an earlier start are handed in again, and those really taken are kept below.
    // After "server stop" and "server start" the game can so find the server under its old
    // address.
    options.gamePort = gamePort_;
    options.servicePort = servicePort_;
    options.fellows = false; // scripts say when somebody acts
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
    // Set before the launch, so that the messages of the first login are caught too. The heads are
    // kept apart from the messages because "until sent" clears them on its own, without taking
    // messages from "sent".
    game::Conn::onSent = [this](int head, const std::string& text) {
        sentHeads_.push_back(head);
        // What is no JSON is kept as plain text.
        sent_.push(message(head, rt::json::read(text).value_or(text)));
    };
    game::App::socket->on(game::AppEvent::CONN_ECHO, this,
                          [this](rt::Event& event) { received_.push(message(event.data["head"].toInt(), event.data["data"])); });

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
    // The hook holds `this`, so it has to go before the rest is taken down. The game then quits
    // before its server does.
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
    // Empty lines and comments succeed even if the start has failed, as this comes before the
    // check for that.
    if (words.empty() || words[0][0] == '#')
        return fine();
    if (!startError_.empty())
        return failed(startError_);
    // The second player gets the raw rest of the line. Joined words would have lost their closing
    // quotes and escapes, and the line is cut into words again there.
    if (words[0] == "second")
        return second(line.substr(line.find("second") + words[0].size()));
    const auto command = commands().find(words[0]);
    return command == commands().end() ? failed("no such command: " + words[0]) : (this->*command->second)(words);
}

std::vector<std::string> Pilot::unstored() const
{
    if (!server_)
        return {};
    server_->step([] {});
    return server_->unnoted();
}

void Pilot::frame() { pass(kFrameMs); }

void Pilot::pass(double ms)
{
    // Alone, the loop gets the whole span in one call. In company it goes in steps of a frame at
    // most: 50 ms become one of 33.3 and one of 16.7.
    if (!second_ && !options_.alongside) {
        rt::Loop::get().advance(ms);
        return;
    }
    for (double left = ms; left > 0; left -= kFrameMs) { // so that neither hears the other late
        const double step = std::min(left, kFrameMs);
        rt::Loop::get().advance(step);
        if (second_)
            second_->pass(step);
        if (options_.alongside)
            options_.alongside(step);
    }
}

/// Hands a command to the second player, who comes with the first one. What is asked of the server is done here.
Value Pilot::second(std::string_view line)
{
    const Words words = wordsOf(line);
    if (words.empty())
        return failed("second COMMAND");
    // Made by the first command that needs it, and sent to the same server as this game.
    if (!second_)
        second_ = std::make_unique<Second>(options_, options_.server.empty() ? "127.0.0.1:" + std::to_string(servicePort_)
                                                                             : options_.server);
    // The local server lives in this object, so only here can its accounts be reached;
    // player(true) picks the one who is not this game's user.
    if (words[0] == "account" || words[0] == "server") {
        const auto other = player(true);
        return words[0] == "account" ? accountOf(other.get(), words) : serverFor(other.get(), words);
    }
    // While the second player works, this game has to move on as well. The function advances the
    // loop directly, since pass would move the second player once more.
    return second_->command(line, [](double ms) { rt::Loop::get().advance(ms); });
}

void Pilot::touchAt(rt::Point point)
{
    rt::Window::get().finger(0, rt::TouchPhase::Began, point);
    // The finger rests for two frames before it lifts, and two more let the game answer the tap.
    frame();
    frame();
    rt::Window::get().finger(0, rt::TouchPhase::Ended, point);
    frame();
    frame();
}

std::optional<rt::Point> Pilot::findTarget(const Words& words, std::string& error) const
{
    const std::string& word = words[1];
    // The error is kept up to date with how far the search gets: nothing shows the word, or
    // something does but is covered. Callers use it only if no point is returned.
    error = "nothing in sight shows " + quoted(word);
    std::vector<rt::Point> reached; ///< topmost first
    std::vector<SeenText> seen;
    // The upper stage comes first, and within a stage the list is walked backwards, as what is
    // drawn later lies on top. Without "by" or a number, the first entry is therefore the topmost
    // one.
    for (rt::Stage* stage : stages()) {
        std::vector<SeenText> found = textsOn(*stage);
        seen.insert(seen.end(), found.begin(), found.end());
        // A quoted word is compared with the texts, any other is the name of an object behind its
        // "#".
        if (word[0] == '"')
            std::erase_if(found, [&](const SeenText& text) { return !shows(text.text, plain(word)); });
        else
            found = namedOn(*stage, word.substr(1));
        for (auto text = found.rbegin(); text != found.rend(); ++text) {
            error = quoted(word) + " is covered or out of sight";
            // Tested at the very point that will be touched, so something lying over the middle
            // rules the object out even if its edges are free.
            if (!text->place.empty() && reachable(*stage, *text->object, middleOf(text->place)))
                reached.push_back(middleOf(text->place));
        }
    }
    if (words.size() > 3 && words[2] == "by") {
        // The mark only has to be seen, it need not be reachable. The first match counts, from the
        // upper stage down.
        const auto mark =
            std::find_if(seen.begin(), seen.end(), [&](const SeenText& text) { return shows(text.text, plain(words[3])); });
        if (mark == seen.end()) {
            error = "nothing in sight shows " + quoted(words[3]);
            return std::nullopt;
        }
        const rt::Point middle = middleOf(mark->place);
        // Names and their buttons stand in rows, so what is above or below counts more.
        const auto away = [middle](rt::Point point) { return std::abs(point.x - middle.x) + 4 * std::abs(point.y - middle.y); };
        // A target 100 to the side on the same height counts 100, one straight below by 30 counts
        // 120, so the first wins. Equal ones keep the topmost in front.
        std::stable_sort(reached.begin(), reached.end(), [&](rt::Point a, rt::Point b) { return away(a) < away(b); });
    } else if (words.size() > 2) {
        // N counts from 1 in reading order, from top to bottom and then from left to right. A word
        // that is no number becomes 0 and fails the check below.
        const auto which = static_cast<std::size_t>(number(words, 2));
        std::stable_sort(reached.begin(), reached.end(),
                         [](rt::Point a, rt::Point b) { return a.y != b.y ? a.y < b.y : a.x < b.x; });
        if (which < 1 || which > reached.size()) {
            error = "only " + std::to_string(reached.size()) + " can be reached of " + quoted(word);
            return std::nullopt;
        }
        return reached[which - 1];
    }
    return reached.empty() ? std::nullopt : std::optional(reached.front());
}

Value Pilot::tap(const Words& words)
{
    if (words.size() < 2)
        return failed("tap X Y, tap \"TEXT\" [N | by \"TEXT\"], tap #NAME or tap plot N");
    if (words[1] == "plot")
        return tapPlot(static_cast<int>(number(words, 2)));
    // Bare coordinates are touched at once, without waiting for anything to appear or to stand
    // still.
    if (words[1][0] != '"' && words[1][0] != '#') {
        touchAt({number(words, 1), number(words, 2)});
        return fine();
    }
    // As a player would, wait until it has come and stands still.
    std::string error;
    std::optional<rt::Point> point, before;
    const bool found = waitFor([&] {
        // Two searches one frame apart have to find the same place to within one unit. The first
        // search can't succeed, as it has nothing to compare with.
        before = std::exchange(point, findTarget(words, error));
        return point && before && std::hypot(point->x - before->x, point->y - before->y) < 1 && !sliding();
    });
    // A point from the last search means that the target was there but kept moving; otherwise the
    // search has said in `error` why it found none.
    if (!found)
        return failed(point ? quoted(words[1]) + " doesn't stand still" : error);
    touchAt(*point);
    return fine();
}

Value Pilot::tapPlot(int pos)
{
    constexpr int kMostDrags = 20;
    constexpr double kReach = 200, kLeast = 20; // a shorter way would be a tap
    const rt::Rect screen = rt::Window::get().stage().localBounds();
    waitFor([this] { return !sliding(); });
    for (int i = 0; i < kMostDrags; ++i) {
        // Looked up again after each drag, since the drag moves the plots and may uncover the one
        // that is wanted.
        const Plot plot = plotOn(rt::Window::get().stage(), pos);
        if (plot.touch) {
            touchAt(*plot.touch);
            return fine();
        }
        if (!plot.exists)
            return failed("no plot " + std::to_string(pos) + " in sight");
        const rt::Point from = middleOf(screen);
        // The finger starts in the middle of the screen and moves the way the plot should go, by
        // 200 at most on each axis. For a plot 500 to the right the first drag goes 200 to the
        // left.
        const rt::Point way{std::clamp(from.x - plot.middle.x, -kReach, kReach),
                            std::clamp(from.y - plot.middle.y, -kReach, kReach)};
        // The plot is already near the middle and still can't be touched, so dragging on would not
        // help.
        if (std::hypot(way.x, way.y) < kLeast)
            break;
        dragFinger(from, {from.x + way.x, from.y + way.y}, 4);
    }
    return failed("plot " + std::to_string(pos) + " is covered");
}

/// Opens a screen by the name of its class.
Value Pilot::open(const Words& words)
{
    const auto found = game::screenClasses().find(words.size() > 1 ? words[1] : "");
    if (found == game::screenClasses().end()) {
        // A wrong name is answered with all the names there are.
        std::string names;
        for (const auto& [name, screen] : game::screenClasses())
            names += " " + name;
        return failed("open SCREEN JSON; there are" + names);
    }
    const auto properties = words.size() > 2 ? rt::json::read(words[2]) : Value::object();
    if (!properties)
        return failed("the properties are no JSON");
    game::SceneManager::getInstance().navManager->showScreen(found->second(), {}, *properties);
    // One frame goes by before idle is asked, so that the new screen can begin its transition or
    // its loading.
    frame();
    return waitFor([this] { return idle(); }) ? fine() : failed("the screen is still loading");
}

/// Without JSON, tells the account. Else sets what the JSON names, as if it had been played so far elsewhere.
Value Pilot::account(const Words& words) { return accountOf(player().get(), words); }

Value Pilot::accountOf(server::Player* player, const Words& words)
{
    if (!player)
        return failed("nobody is logged in at the local server");
    if (words.size() < 2)
        return Value::object({{"ok", true}, {"account", stateOf(*player)}});
    const auto changes = rt::json::read(words[1]);
    if (!changes || !changes->isObject())
        return failed("account JSON");
    for (const std::string& key : changes->keys()) {
        server::PlayerState& state = player->state;
        // Each key is wrapped in an object of its own, so that merge can also take it away if the
        // change is null. The result then goes back through set or remove of the state.
        Value changed = Value::object({{key, state[key]}});
        merge(changed, Value::object({{key, (*changes)[key]}}));
        if (changed.has(key))
            state.set(key, changed[key]);
        else
            state.remove(key);
    }
    // The game still holds the old account, so whoever was changed logs in again: this game
    // directly, the other one by its own command.
    return player->uid == game::RoleData::userName ? relogin({}) : second("relogin");
}

rt::Ref<server::Player> Pilot::player(bool second) const
{
    if (server_)
        for (const auto& player : server_->online())
            if ((player->uid == game::RoleData::userName) != second)
                return player;
    return nullptr;
}

Value Pilot::relogin(const Words&)
{
    // The count is read before the reset. idle alone could still be true from the old login, so a
    // higher count has to show that the new one has happened.
    const int logins = game::App::loginSucceedNum;
    game::Game::instance->resetGame();
    const bool back = waitFor([&] { return game::App::loginSucceedNum > logins && idle(); });
    // Messages from before and during the login are dropped, so that a script sees only what comes
    // after it.
    sent_ = Value::list();
    received_ = Value::list();
    sentHeads_.clear();
    return back ? fine() : failed("the game did not come back");
}

void Pilot::dragFinger(rt::Point from, rt::Point to, int steps)
{
    rt::Window& window = rt::Window::get();
    window.finger(0, rt::TouchPhase::Began, from);
    frame();
    // The last step lands exactly on the end: 0 to 200 in four steps gives 50, 100, 150 and 200.
    // Callers pass at least one step.
    for (int i = 1; i <= steps; ++i) {
        const double part = static_cast<double>(i) / steps;
        window.finger(0, rt::TouchPhase::Moved, {from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
        frame();
    }
    frame(); // at rest, so that nothing glides on
    window.finger(0, rt::TouchPhase::Ended, to);
    frame();
}

Value Pilot::drag(const Words& words)
{
    if (words.size() < 5)
        return failed("drag X Y X Y MS");
    constexpr double kUsual = 300; // ms
    // One step a frame: 80 ms make two steps, and anything shorter than a frame still makes one.
    // The time may be left out.
    const int steps = std::max(1, static_cast<int>((words.size() > 5 ? number(words, 5) : kUsual) / kFrameMs));
    // A touch during a transition could reach the screen that is just leaving.
    waitFor([this] { return !sliding(); });
    dragFinger({number(words, 1), number(words, 2)}, {number(words, 3), number(words, 4)}, steps);
    return fine();
}

Value Pilot::pinch(const Words& words)
{
    const rt::Point center{number(words, 1), number(words, 2)};
    const double factor = number(words, 3);
    // Written this way round it also refuses a missing factor, which number turns into 0.
    if (!(factor > 0))
        return failed("pinch X Y FACTOR");
    constexpr int kSteps = 10;
    constexpr double kReach = 80;
    rt::Window& window = rt::Window::get();
    // The wider end of the pinch is 80 from the center either way: factor 2 goes from 40 to 80,
    // factor 0.5 from 80 to 40.
    const double from = factor > 1 ? kReach / factor : kReach;
    for (int i = 0; i <= kSteps; ++i) {
        // Each step multiplies the distance by the same amount, so the zoom runs evenly. With
        // factor 2 the fifth of ten steps is at 40 * 1.41, about 56.6.
        const double reach = from * std::pow(factor, static_cast<double>(i) / kSteps);
        const auto phase = i == 0 ? rt::TouchPhase::Began : rt::TouchPhase::Moved;
        window.finger(0, phase, {center.x - reach, center.y});
        window.finger(1, phase, {center.x + reach, center.y});
        frame();
    }
    // The same distance as in the last move, so lifting the fingers adds no movement.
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
    // plain takes the quote mark off; without a word an empty text is typed.
    target->typed(words.size() > 1 ? plain(words[1]) : "");
    frame();
    return fine();
}

Value Pilot::key(const Words& words)
{
    // "back" goes to the window and works anywhere. The other two need an input with focus and
    // otherwise end in the error.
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
    // Without a number this is 0 ms.
    pass(number(words, 1));
    return fine();
}

bool Pilot::waitFor(const std::function<bool()>& met)
{
    // The condition is tested before the first frame, so what is already true costs no time. It is
    // called once a frame, and callers such as tap and "until idle" count on that to compare one
    // frame with the next.
    for (double waited = 0; !met(); waited += kFrameMs) {
        if (waited > kPatienceMs)
            return false;
        frame();
    }
    return true;
}

// Also false before there is a game, so idle has to ask for the instance itself.
bool Pilot::sliding() const { return game::Game::instance && game::Game::instance->navigator->isTransitionActive(); }

bool Pilot::idle() const
{
    // Somebody is logged in, no loading is shown or running, no screen is sliding and the loop has
    // no work pending.
    return game::App::loginSucceedNum > 0 && !game::App::mainLoading && !game::Loading::isShown() &&
           !game::App::sAssets->isLoading() && game::Game::instance && !sliding() && rt::Loop::get().pendingWork() == 0;
}

Value Pilot::until(const Words& words)
{
    const std::string what = words.size() > 1 ? words[1] : "";
    const std::string which = words.size() > 2 ? plain(words[2]) : "";
    if (what == "sent") {
        const int head = headOf(which);
        // Messages sent before this command count too, back to the last "until sent" or login. The
        // heads are cleared either way, so the next wait needs a new message.
        const bool met = waitFor([&] { return std::find(sentHeads_.begin(), sentHeads_.end(), head) != sentHeads_.end(); });
        sentHeads_.clear();
        return met ? fine() : failed(which + " was not sent");
    }
    if (what == "text") {
        const auto shown = [&] {
            // Searches both stages anew in each frame; one matching text or line is enough.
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
    // Six idle frames in a row are needed, as the game may pause for a frame between two pieces of
    // work. One busy frame starts the count again.
    int quiet = 0;
    return waitFor([&] { return (quiet = idle() ? quiet + 1 : 0) > 5; }) ? fine() : failed("the game is still busy");
}

Value Pilot::tree(const Words&) { return Value::object({{"ok", true}, {"tree", treeOf(rt::Window::get().stage())}}); }

Value Pilot::texts(const Words&)
{
    Value list = Value::list();
    // Listed from bottom to top, the other way round from stages(). Each entry is the text with x,
    // y, width and height, rounded to whole units.
    for (rt::Stage* stage : {&rt::Window::get().stage(), &rt::Window::get().deviceStage()})
        for (const SeenText& seen : textsOn(*stage))
            list.push(Value::list({seen.text, std::round(seen.place.x), std::round(seen.place.y), std::round(seen.place.width),
                                   std::round(seen.place.height)}));
    return Value::object({{"ok", true}, {"texts", list}});
}

Value Pilot::sent(const Words&) { return take(sent_); }
Value Pilot::received(const Words&) { return take(received_); }

Value Pilot::push(const Words& words)
{
    // headOf gives 0 for a name it doesn't know, which is refused below. Without JSON the body is
    // an empty object.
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
    // The flush fails as well if the file could not be opened, so this one check covers opening
    // and writing.
    return file.flush() ? fine() : failed("can't write " + path);
}

Value Pilot::away(const Words& words)
{
    rt::Window::get().setActive(false);
    // The time passes while the window is inactive, so the game lives through it in the
    // background. The frame at the end lets it react to coming back.
    pass(number(words, 1));
    rt::Window::get().setActive(true);
    frame();
    return fine();
}

Value Pilot::server(const Words& words) { return serverFor(player().get(), words); }

Value Pilot::serverFor(server::Player* player, const Words& words)
{
    const std::string what = words.size() > 1 ? words[1] : "";
    // Start and stop exclude each other through server_. A start also needs servicePort_, which
    // startServer sets, so that a restarted server is found where the game looks for it.
    if (what == "stop" && server_) {
        server_->dispose();
        server_ = nullptr;
    } else if (what == "start" && !server_ && servicePort_) {
        startServer();
    } else if (what == "raid" && player) {
        // A player is only ever found on a running server, so this branch and those below need no
        // check of server_. Without a number the might is 0.6.
        server_->world().raids.send(*player, words.size() > 2 ? number(words, 2) : 0.6);
    } else if (const auto act = kFellows.find(what); act != kFellows.end() && player) {
        // The map holds pointers to methods of Fellows. Each answers false if nobody could act,
        // and that becomes the error.
        if (!(server_->fellows().*act->second)(*player))
            return failed("nobody in the player's alliance can do that now");
    } else if (const auto act = kNeighbours.find(what); act != kNeighbours.end() && player) {
        // Unlike the fellows, neighbours act inside a step of the server, and their answer is not
        // passed on.
        server_->step([&] { (server_->neighbours().*act->second)(*player); });
    } else {
        return failed("server stop or server start, in turn; with somebody logged in: server raid [MIGHT], or what a "
                      "resident does in his alliance: server apply|ask|help|send|give|rally|join|stock|buy, or near by: server "
                      "speak|befriend");
    }
    frame();
    // The reason is taken out as it is reported. If it stayed, command would refuse each later
    // line, even another "server start".
    return startError_.empty() ? fine() : failed(std::exchange(startError_, {}));
}

} // namespace pilot
