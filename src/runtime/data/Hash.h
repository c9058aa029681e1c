#pragma once

#include <string>
#include <string_view>

namespace rt::hash {

std::string hex(std::string_view bytes); ///< two digits a byte, in lower case

// As hexadecimal digits in lower case.
std::string sha1(std::string_view bytes);   ///< 40 digits
std::string sha256(std::string_view bytes); ///< 64 digits

} // namespace rt::hash
