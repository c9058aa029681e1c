/*
 * Loads whole files, cuts text sources into lines and lines into parts, and writes packed results
 * to disk. Sources go through eachLine, which strips comments and blanks before its callback sees
 * a line and puts path and line number in front of whatever the callback throws, so the splitting
 * helpers only need to say what is wrong. The helpers return owned strings, as the views they are
 * given point into a buffer that the next line overwrites.
 */
#include "Source.h"

#include <filesystem>
#include <fstream>
#include <iomanip>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace source {

namespace {

std::string_view trim(std::string_view text)
{
    const std::size_t from = text.find_first_not_of(" \t\r");
    return from == text.npos ? std::string_view() : text.substr(from, text.find_last_not_of(" \t\r") - from + 1);
}

std::string_view withoutComment(std::string_view line)
{
    // In the first column a # needs nothing around it to open a comment.
    if (line.starts_with('#'))
        return {};
    // Elsewhere two blanks before and one after the # are needed, so "color #fff" stays whole
    // while "a = b  # note" becomes "a = b". Without a comment find gives npos and substr takes
    // the whole line.
    const std::size_t comment = line.find("  # ");
    return trim(line.substr(0, comment));
}

} // namespace

std::string read(const std::string& path)
{
    std::ifstream file(path, std::ios::binary);
    if (!file)
        throw std::runtime_error("cannot read " + path);
    std::ostringstream bytes;
    bytes << file.rdbuf();
    return bytes.str();
}

void write(const std::string& path, std::string_view bytes)
{
    fs::create_directories(fs::path(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    // The flush brings a full disk to light here; in the destructor of the stream the failure
    // would go unheard.
    if (!file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())).flush())
        throw std::runtime_error("cannot write " + path);
}

void eachLine(const std::string& path, const std::function<void(std::string_view)>& use)
{
    std::istringstream text(read(path));
    std::string line;
    for (int number = 1; std::getline(text, line); ++number) {
        const std::string_view content = withoutComment(line);
        if (content.empty())
            continue;
        try {
            use(content);
        } catch (const std::exception& error) {
            throw std::runtime_error(path + ":" + std::to_string(number) + ": " + error.what());
        }
    }
}

std::vector<std::string> split(std::string_view text, std::string_view separator)
{
    std::vector<std::string> parts;
    // There is one part more than there are separators: "a||b" cut at "|" gives "a", "" and "b",
    // and an empty text gives one empty part. The result is therefore never empty and callers may
    // take its first part.
    while (true) {
        const std::size_t end = text.find(separator);
        parts.emplace_back(trim(text.substr(0, end)));
        if (end == text.npos)
            return parts;
        text.remove_prefix(end + separator.size());
    }
}

std::vector<std::string> words(std::string_view text)
{
    std::istringstream stream{std::string(text)};
    std::vector<std::string> found;
    for (std::string word; stream >> std::quoted(word);) // names may hold blanks
        found.push_back(word);
    return found;
}

std::pair<std::string, std::string> pair(std::string_view line)
{
    // Trimming has taken the blank behind a closing "=", so a key without a value ends in " =" and
    // gets its own case: "name =" gives "name" and "". Otherwise the first " = " splits, and later
    // ones belong to the value.
    const std::size_t equals = line.ends_with(" =") ? line.size() - 2 : line.find(" = ");
    if (equals == line.npos)
        throw std::runtime_error("no \" = \" in the line");
    return {std::string(trim(line.substr(0, equals))), std::string(trim(line.substr(equals + 2)))};
}

} // namespace source
