#pragma once

#include <functional>
#include <set>
#include <string>
#include <string_view>
#include <utility>

#include "localserver/Using.h"
#include "localserver/rules/City.h"
#include "localserver/rules/Items.h"
#include "localserver/rules/Jobs.h"
#include "localserver/rules/Levels.h"
#include "localserver/rules/Stock.h"
#include "localserver/service/Clock.h"

namespace server {

class Connection;
class Frame;
class LocalServer;
class Tables;

/// What is stored of an account: a value for each subsystem. What is taken from here may be changed in the same
/// step, and is stored as the step ends.
class PlayerState {
public:
    PlayerState(Player& player, Value values) : player_(player), values_(std::move(values)) {}

    const Value& operator[](std::string_view key) const;
    bool has(std::string_view key) const { return values_.has(key); }
    void set(std::string_view key, Value value);
    void remove(std::string_view key);
    /// Everything, for those who only read, and often.
    const Value& read() const { return values_; }

private:
    friend class LocalServer;
    void touch(std::string_view key) const;

    Player& player_;
    Value values_;
    mutable std::set<std::string, std::less<>> touched_; ///< since the last step ended
};

/// One account's game, whether it is being played or not.
class Player : public rt::Object {
public:
    Player(LocalServer& server, std::string uid, Value values);

    const std::string uid;
    LocalServer& server;
    const Tables& tables;
    PlayerState state;

    City city;
    Stock stock;
    Jobs jobs;
    Items items;
    Levels research, skills;

    /// The stored object of a subsystem, made empty when missing.
    Value part(std::string_view key);
    /// The same for a list.
    Value list(std::string_view key);
    /// One more of these was done, for quests.
    void count(std::string_view part, int id);
    /// The record of the player-data message.
    Value profile() { return part("player"); }
    const Value& profile() const { return state.read()["player"]; }

    /// Of his client, for texts that it shows as they come.
    std::string language() const { return state.read()["language"].toText(); }

    bool online() const { return bool(connection); }
    /// Nothing happens while the player is away.
    void send(int head, const Value& body) const;
    void send(const Frame& frame) const;
    /// Sends these keys of the player record.
    void sendProfile(std::initializer_list<std::string_view> keys);

    /// Sends those counters on the buttons of the main interface that aren't what the client knows.
    void reportBadges();
    /// A new client knows none.
    void forgetBadges() { badges_ = Value::object(); }

    Weak<Connection> connection;

private:
    Value badges_ = Value::object();
};

} // namespace server
