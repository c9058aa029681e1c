#pragma once

#include "client/net/Protocol.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

/// Names that every file of the local server uses.
namespace server {

using game::Protocol;
using rt::make;
using rt::Ref;
using rt::Value;
using rt::Weak;

} // namespace server
