#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/Main.h"
#include "localserver/LocalServer.h"
#include "runtime/display/Geometry.h"

namespace server {
class Player;
}

namespace pilot {

class Second;

struct Options {
    std::string application; ///< the packed content
    std::string folder;      ///< for cache, store and accounts; a new one for a new player
    std::string server;      ///< HOST:PORT of an account service; empty starts a local one
    std::string guide = "1000-1";
    rt::Profile profile;
    bool hidden = true;                      ///< draws only what `shot` asks for
    std::int64_t clock = 0;                  ///< milliseconds since 1970; 0 goes on from the folder's last game
    double closed = 0;                       ///< milliseconds that have passed since that game
    std::function<void(double)> alongside{}; ///< hears of the milliseconds that pass
};

/// Plays the real client without a window, on a clock that only moves when it is told to.
/// A command is a line; its answer is an object with "ok" or "error".
class Pilot : public rt::Object {
public:
    explicit Pilot(Options options);
    ~Pilot() override;

    rt::Value command(std::string_view line);
    /// What the local server would have lost if it had been killed now.
    std::vector<std::string> unstored() const;

protected:
    void made() override;

private:
    using Words = std::vector<std::string>;
    using Command = rt::Value (Pilot::*)(const Words&);
    static const std::map<std::string, Command, std::less<>>& commands();

    rt::Value tap(const Words& words);
    rt::Value open(const Words& words);
    rt::Value account(const Words& words);
    rt::Value accountOf(server::Player* player, const Words& words);
    rt::Value serverFor(server::Player* player, const Words& words);
    /// The one who plays here; or the second player, who is at the same local server.
    rt::Ref<server::Player> player(bool second = false) const;
    rt::Value drag(const Words& words);
    rt::Value pinch(const Words& words);
    rt::Value type(const Words& words);
    rt::Value key(const Words& words);
    rt::Value run(const Words& words);
    rt::Value until(const Words& words);
    rt::Value tree(const Words& words);
    rt::Value texts(const Words& words);
    rt::Value sent(const Words& words);
    rt::Value received(const Words& words);
    rt::Value push(const Words& words);
    rt::Value shot(const Words& words);
    rt::Value away(const Words& words);
    rt::Value server(const Words& words);
    rt::Value relogin(const Words& words);
    rt::Value second(std::string_view line);

    std::string clockFile() const { return options_.folder + "/clock"; }
    void startServer();
    void launch();
    void close();
    void frame();
    void pass(double ms);
    void touchAt(rt::Point point);
    void dragFinger(rt::Point from, rt::Point to, int steps);
    rt::Value tapPlot(int pos);
    /// Where to touch what the words of a tap name; nothing, with the reason in `error`, while it can't be reached.
    std::optional<rt::Point> findTarget(const Words& words, std::string& error) const;
    bool sliding() const; ///< a screen comes or goes
    bool idle() const;
    bool waitFor(const std::function<bool()>& met);

    Options options_;
    std::string startError_; ///< why nothing can be played
    rt::Ref<server::LocalServer> server_;
    std::unique_ptr<Second> second_;
    int gamePort_ = 0, servicePort_ = 0;
    rt::Ref<game::Main> game_;
    rt::Value sent_ = rt::Value::list();
    rt::Value received_ = rt::Value::list();
    std::vector<int> sentHeads_; ///< since the last `until sent`
};

} // namespace pilot
