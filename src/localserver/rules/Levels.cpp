/*
 * Stores levels in one object of the player's state, keyed by the id as text; the first set()
 * creates it.
 */
#include "localserver/rules/Levels.h"

#include <string>

#include "localserver/rules/Player.h"

namespace server {

int Levels::of(int id) const { return all()[std::to_string(id)].toInt(); }

void Levels::set(int id, int level)
{
    if (!state_.has(key_))
        clear();
    Value levels = state_[key_];
    levels.set(std::to_string(id), level);
}

void Levels::clear() { state_.set(key_, Value::object()); }

const Value& Levels::all() const
{
    // Static, because the function returns a reference that must outlive the call.
    static const Value none = Value::object();
    const Value& levels = state_.read()[key_];
    return levels.isObject() ? levels : none;
}

} // namespace server
