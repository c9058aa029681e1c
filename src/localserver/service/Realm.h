#pragma once

namespace server::realm {

/// This server has one world. Whoever starts a new game begins there again, as somebody else.
inline constexpr const char *kId = "1", *kName = "Ashvale";

} // namespace server::realm
