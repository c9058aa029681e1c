#pragma once

#include <string>

#include "localserver/Using.h"
#include "localserver/rules/City.h"
#include "localserver/rules/Items.h"
#include "localserver/rules/Jobs.h"
#include "localserver/rules/Stock.h"
#include "localserver/service/Clock.h"

namespace server {

class Connection;
class LocalServer;
class Tables;

/// One account's game, whether it is being played or not.
class Player : public rt::Object {
public:
    Player(LocalServer& server, std::string uid, Value state);

    const std::string uid;
    LocalServer& server;
    const Tables& tables;
    /// What is saved: one key for each subsystem.
    Value state;

    City city;
    Stock stock;
    Jobs jobs;
    Items items;

    /// The saved object of a subsystem, made empty when missing.
    Value part(std::string_view key);
    /// One more of these was done, for quests.
    void count(std::string_view part, int id);
    /// The record of the player-data message.
    Value profile() { return part("player"); }

    bool online() const { return bool(connection); }
    /// Nothing happens while the player is away.
    void send(int head, const Value& body) const;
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
