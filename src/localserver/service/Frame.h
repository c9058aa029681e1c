#pragma once

#include <string>
#include <utility>

#include "localserver/Using.h"

namespace server {

/// A message as it goes out. It is written and packed when somebody gets it, once for all who do.
class Frame {
public:
    Frame(int head, Value body) : head_(head), body_(std::move(body)) {}
    const std::string& bytes() const;

private:
    int head_;
    Value body_;
    mutable std::string bytes_;
};

} // namespace server
