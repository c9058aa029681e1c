#pragma once

#include <string>
#include <string_view>

namespace rt::hash {

/// SHA-1 (FIPS 180) as 40 hexadecimal digits in lower case.
std::string sha1(std::string_view bytes);

} // namespace rt::hash
