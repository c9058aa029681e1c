#pragma once

#include <optional>
#include <span>
#include <string>

#include "runtime/data/Value.h"

namespace rt::amf3 {

/// Reads one value. Nothing where bytes are cut, references wrong or the nesting too deep.
std::optional<Value> read(std::string_view bytes);

/// Writes null, flags, numbers, texts, lists and objects (as anonymous dynamic objects).
std::string write(const Value& value);

} // namespace rt::amf3
