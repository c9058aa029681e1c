#pragma once

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

/// Events of the application as a whole.
class AppEvent : public Event {
public:
    /// A server message, `{head, data}`, after its handler has run. Dispatched on `App::socket`.
    static constexpr const char* CONN_ECHO = "connEcho";
    static constexpr const char* LOGIN_SUCCEED = "loginSucceed";

    explicit AppEvent(std::string type, Value data = {}) : Event(std::move(type), std::move(data), true) {}
};

} // namespace game
