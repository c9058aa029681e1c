#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "runtime/data/Value.h"

namespace rt::json {

/// Any value may stand at the top. Nothing for a text that isn't JSON or nests too deeply.
std::optional<Value> read(std::string_view text);

/// Without blanks, keys in their order: equal values give equal texts. Natives are written as null.
std::string write(const Value& value);

} // namespace rt::json
