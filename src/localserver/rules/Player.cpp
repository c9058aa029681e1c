#include "localserver/rules/Player.h"

#include "localserver/LocalServer.h"
#include "localserver/service/Connection.h"

namespace server {

Player::Player(LocalServer& server, std::string uid, Value state)
    : uid(std::move(uid)), server(server), tables(server.tables()), state(state.isObject() ? std::move(state) : Value::object()),
      city(*this), stock(*this), jobs(*this), items(*this)
{
}

Value Player::part(std::string_view key)
{
    if (!state[key].isObject())
        state.set(key, Value::object());
    return state[key];
}

void Player::count(std::string_view part, int id)
{
    Value counts = this->part(part);
    counts.set(std::to_string(id), counts[std::to_string(id)].toInt() + 1);
}

void Player::send(int head, const Value& body) const
{
    if (Connection* to = connection.get())
        to->send(head, body);
}

void Player::sendProfile(std::initializer_list<std::string_view> keys)
{
    const Value record = profile();
    Value body = Value::object();
    for (const std::string_view key : keys)
        body.set(key, record[key]);
    send(Protocol::S_PLAYER_DATA, body);
}

} // namespace server
