#pragma once

#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

/// The message heads, which stand in src/protocol.
namespace game::Protocol {
} // namespace game::Protocol

/// Names that every file of the local server uses.
namespace server {

namespace Protocol = game::Protocol;
using rt::make;
using rt::Ref;
using rt::Value;
using rt::Weak;

} // namespace server
