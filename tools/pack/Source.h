#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// Reading the text sources of the content. Everything that is wrong in them is thrown as
/// a std::runtime_error that names file and line.
namespace source {

std::string read(const std::string& path);
void write(const std::string& path, std::string_view bytes);

/// Hands over each line that is neither empty nor a comment.
void eachLine(const std::string& path, const std::function<void(std::string_view line)>& use);

std::vector<std::string> split(std::string_view text, std::string_view separator); ///< trimmed parts
std::vector<std::string> words(std::string_view text);
std::pair<std::string, std::string> pair(std::string_view line); ///< the two sides of " = "

} // namespace source
