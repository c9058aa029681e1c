#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace rt::zlib {

inline constexpr std::size_t kMaxInflated = std::size_t{256} << 20;

/// Nothing for a broken stream or one that grows beyond `limit`.
std::optional<std::string> inflate(std::string_view packed, std::size_t limit = kMaxInflated);
std::string deflate(std::string_view bytes);

} // namespace rt::zlib
