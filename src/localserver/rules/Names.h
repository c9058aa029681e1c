#pragma once

#include <string>

/// Texts that players give themselves and others to read.
namespace server::names {

/// Without line breaks and other control characters, which no field of the game lets through.
std::string oneLine(std::string text);
/// What tells two names apart for their readers: neither marks that nobody sees, nor blanks around, nor large letters.
/// Empty where there is nothing to see.
std::string seen(std::string text);

} // namespace server::names
