#pragma once

#include <optional>
#include <string_view>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game::database {

/// Unpacks the file of static tables. Nothing unless it holds every table that the game reads, since a
/// wrong file would otherwise replace a good one for good.
std::optional<Value> decode(std::string_view packed);

} // namespace game::database
