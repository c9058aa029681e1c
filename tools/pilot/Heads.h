#pragma once

#include <string>
#include <string_view>

namespace pilot {

/// Number of a message head given by name or as digits; 0 when there is none.
int headOf(std::string_view text);
/// The names of a head, joined by "/" where it has several.
std::string nameOf(int head);

} // namespace pilot
