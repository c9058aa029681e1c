/*
 * Gives the other rules access to a player's stored values and to his client. Each access by key
 * goes through PlayerState::touch, which tells the server once that this player has something to
 * store. Messages go to the connection if there is one, and are dropped otherwise.
 */
#include "localserver/rules/Player.h"

#include "localserver/LocalServer.h"
#include "localserver/service/Connection.h"
#include "protocol/Login.h"

namespace server {

// Reading marks the key too, because the caller may change the value through what is returned. Use
// read() where nothing will be changed.
const Value& PlayerState::operator[](std::string_view key) const
{
    touch(key);
    return values_[key];
}

void PlayerState::set(std::string_view key, Value value)
{
    touch(key);
    values_.set(key, std::move(value));
}

void PlayerState::remove(std::string_view key)
{
    touch(key);
    values_.remove(key);
}

void PlayerState::touch(std::string_view key) const
{
    if (touched_.contains(key))
        return;
    // Only the first key since the set was last cleared announces the player; later keys just join
    // the set.
    if (touched_.empty())
        player_.server.touched(player_);
    touched_.emplace(key);
}

Player::Player(LocalServer& server, std::string uid, Value values)
    : uid(std::move(uid)), server(server), tables(server.tables()),
      state(*this, values.isObject() ? std::move(values) : Value::object()), city(*this), stock(*this), jobs(*this), items(*this),
      research(state, "techs"), skills(state, "skills")
{
}

Value Player::part(std::string_view key)
{
    // A value of another type is replaced as well, so what it held is lost.
    if (!state[key].isObject())
        state.set(key, Value::object());
    return state[key];
}

Value Player::list(std::string_view key)
{
    if (!state[key].isList())
        state.set(key, Value::list());
    return state[key];
}

void Player::count(std::string_view part, int id)
{
    Value counts = this->part(part);
    // Changes the stored object itself, so no set on the state is needed.
    counts.set(std::to_string(id), counts[std::to_string(id)].toInt() + 1);
}

void Player::send(int head, const Value& body) const
{
    if (Connection* to = connection.get())
        to->send(head, body);
}

void Player::send(const Frame& frame) const
{
    if (Connection* to = connection.get())
        to->send(frame);
}

void Player::sendProfile(std::initializer_list<std::string_view> keys)
{
    const Value record = profile();
    Value body = Value::object();
    for (const std::string_view key : keys)
        body.set(key, record[key]);
    send(Protocol::S_PLAYER_DATA, body);
}

void Player::reportBadges()
{
    // Leaves before badges_ changes, so nothing counts as known to a client that got no message.
    if (!online())
        return;
    Value counters = Value::object(), changed = Value::object();
    for (const auto part : server.handlers().badgeParts())
        part(*this, counters);
    for (const std::string& key : counters.keys())
        if (!badges_.has(key) || !badges_[key].equals(counters[key]))
            changed.set(key, counters[key]);
    badges_ = counters;
    // Must be tested before the rallies are taken out, or a change in the rallies alone would
    // never be sent.
    if (changed.empty())
        return;
    // The client forgets its rallies with each of the other counters, so they come last.
    const char* rallies = "rally_RD";
    changed.remove(rallies);
    if (!changed.empty())
        send(Protocol::S_MESSANGE_BALL, changed);
    // Sent even if only other counters changed, since their message made the client forget this
    // one.
    if (counters.has(rallies))
        send(Protocol::S_MESSANGE_BALL, Value::object({{rallies, counters[rallies]}}));
}

} // namespace server
