#pragma once

#include <string>

namespace server {

/// Thrown by a handler that does not allow a request. The player is shown the message of that key.
/// A handler tests everything before it changes anything.
struct Refusal {
    std::string key;
};

/// Refuses the request unless `allowed`.
inline void require(bool allowed, const char* key)
{
    if (!allowed)
        throw Refusal{key};
}

} // namespace server
