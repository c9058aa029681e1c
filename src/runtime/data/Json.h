#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

#include "runtime/data/Value.h"

namespace rt::json {

/// Any value may stand at the top. Nothing for a text that isn't JSON or nests too deeply.
std::optional<Value> read(std::string_view text);
/// The same without a copy of the text, where it has room for so much more than its length.
std::optional<Value> read(std::string& text);
constexpr std::size_t kPadding = 64;

/// Without blanks, keys in their order: equal values give equal texts. Natives are written as null.
std::string write(const Value& value);

} // namespace rt::json
