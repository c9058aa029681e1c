#pragma once

#include <string>
#include <string_view>

/// Texts that players give themselves and others to read.
namespace server::names {

/// Without line breaks and other control characters, which no field of the game lets through.
std::string oneLine(std::string text);
/// What tells two names apart for their readers: neither marks that nobody sees, nor blanks around, nor large letters.
/// Empty where there is nothing to see.
std::string seen(std::string text);
/// What is left when letters of other scripts, of full width and the like are read as those that they look like.
std::string skeleton(std::string text);
/// Whether readers may take one name for the other. Plain letters are told apart well enough: Barn isn't Bam.
bool alike(const std::string& one, const std::string& other);
bool isPlain(std::string_view text);

} // namespace server::names
