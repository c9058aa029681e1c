#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

/// UTF-8 texts. Lengths and cuts count UTF-16 units, as every length limit of the game does.
namespace rt::text {

std::size_t length(std::string_view text);
/// The part from `from` of `count` units; a pair of units is never split.
std::string sub(std::string_view text, std::size_t from, std::size_t count = std::string::npos);
std::vector<std::string> split(std::string_view text, std::string_view separator);
std::string join(const std::vector<std::string>& parts, std::string_view separator);
std::string replaceAll(std::string text, std::string_view from, std::string_view to);
std::string trim(std::string_view text);
std::string lower(std::string_view text); ///< ASCII letters only
/// Bytes that are no UTF-8 become U+FFFD.
std::string repair(std::string_view bytes);

} // namespace rt::text
