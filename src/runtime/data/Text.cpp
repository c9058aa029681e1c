/*
 * Measures, cuts, splits and mends UTF-8 text. Callers count in UTF-16 units while the code walks
 * over bytes; unitsOf and nextCharacter bring the two together for length and sub. Only repair
 * checks the encoding, the other functions take the bytes as they come.
 */
#include "runtime/data/Text.h"

#include <algorithm>

#include <simdjson.h>

namespace rt::text {

namespace {

bool continues(char c) { return (static_cast<unsigned char>(c) & 0xC0) == 0x80; }

/// UTF-16 units that the byte adds: a character counts at its first byte.
std::size_t unitsOf(char c)
{
    if (continues(c))
        return 0;
    // Characters of four bytes lie beyond U+FFFF and take a pair of units in UTF-16.
    return static_cast<unsigned char>(c) >= 0xF0 ? 2 : 1;
}

std::size_t nextCharacter(std::string_view text, std::size_t at)
{
    // Moves at least one byte, so loops get on even where the text starts inside a character.
    do
        ++at;
    while (at < text.size() && continues(text[at]));
    return at;
}

/// Length in bytes of the well-formed character at the start, 0 where there is none.
std::size_t characterLength(std::string_view text)
{
    // Shortest first, as a character passes only when complete: E2 82 AC fails at one and two
    // bytes and passes at three.
    for (std::size_t length = 1; length <= std::min<std::size_t>(4, text.size()); ++length) {
        if (simdjson::validate_utf8(text.data(), length))
            return length;
    }
    return 0;
}

} // namespace

std::size_t length(std::string_view text)
{
    std::size_t units = 0;
    for (const char c : text)
        units += unitsOf(c);
    return units;
}

std::string sub(std::string_view text, std::size_t from, std::size_t count)
{
    std::size_t at = 0;
    std::size_t unit = 0;
    // A start inside a pair moves behind it, but the end still counts from `from`: with a pair
    // followed by "ab", from 1 and count 2 give just "a".
    while (at < text.size() && unit < from) {
        unit += unitsOf(text[at]);
        at = nextCharacter(text, at);
    }
    const std::size_t start = at;
    // The default count would overflow when added to `from`.
    const std::size_t end = count > std::string::npos - from ? std::string::npos : from + count;
    while (at < text.size() && unit + unitsOf(text[at]) <= end) {
        unit += unitsOf(text[at]);
        at = nextCharacter(text, at);
    }
    return std::string(text.substr(start, at - start));
}

std::vector<std::string> split(std::string_view text, std::string_view separator)
{
    std::vector<std::string> parts;
    // Without a separator the text falls into characters, and an empty text gives no parts. With
    // one, an empty text gives a single empty part.
    if (separator.empty()) {
        for (std::size_t at = 0; at < text.size();) {
            const std::size_t next = nextCharacter(text, at);
            parts.emplace_back(text.substr(at, next - at));
            at = next;
        }
        return parts;
    }
    std::size_t start = 0;
    for (std::size_t at; (at = text.find(separator, start)) != text.npos; start = at + separator.size())
        parts.emplace_back(text.substr(start, at - start));
    parts.emplace_back(text.substr(start));
    return parts;
}

std::string join(const std::vector<std::string>& parts, std::string_view separator)
{
    std::string result;
    for (std::size_t i = 0; i < parts.size(); ++i) {
        if (i)
            result += separator;
        result += parts[i];
    }
    return result;
}

std::string replaceAll(std::string text, std::string_view from, std::string_view to)
{
    // An empty `from` must end here: split would cut between all characters and join would put
    // `to` there.
    if (from.empty() || text.find(from) == text.npos)
        return text;
    return join(split(text, from), to);
}

std::string trim(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n\f\v";
    const auto first = text.find_first_not_of(blanks);
    return first == text.npos ? std::string() : std::string(text.substr(first, text.find_last_not_of(blanks) - first + 1));
}

std::string lower(std::string_view text)
{
    std::string result(text);
    for (char& c : result) {
        if (c >= 'A' && c <= 'Z')
            c += 'a' - 'A';
    }
    return result;
}

std::string repair(std::string_view bytes)
{
    if (simdjson::validate_utf8(bytes.data(), bytes.size()))
        return std::string(bytes);
    std::string result;
    while (!bytes.empty()) {
        const std::size_t length = characterLength(bytes);
        result += length ? bytes.substr(0, length) : "\uFFFD";
        // Drops a single byte where nothing fits, so E2 82 at the end of the text becomes two
        // replacement characters.
        bytes.remove_prefix(std::max<std::size_t>(length, 1));
    }
    return result;
}

} // namespace rt::text
