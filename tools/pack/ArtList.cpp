/*
 * Turns a text list of pictures into entries for the packer. The reader splits each line into
 * words, fills one entry and hands it to the row helper, which appends it or a numbered series.
 * Results keep the order of the lines.
 */
#include "ArtList.h"

#include <cstdio>
#include <stdexcept>

#include "Source.h"

namespace art {

namespace {

std::string replaced(std::string text, const std::string& from, const std::string& to)
{
    // Stepping past the inserted text keeps a replacement that contains the searched text from
    // being replaced again.
    for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
    return text;
}

void addRow(std::vector<Entry>& entries, const Entry& entry)
{
    // Without a brace the later searches start at npos and find nothing, so the name is stored
    // whole.
    const std::size_t open = entry.name.find('{'), dash = entry.name.find('-', open), close = entry.name.find('}', open);
    if (open == std::string::npos) {
        entries.push_back(entry);
        return;
    }
    const std::string first = entry.name.substr(open + 1, dash - open - 1);
    const int last = std::stoi(entry.name.substr(dash + 1, close - dash - 1));
    for (int n = std::stoi(first); n <= last; ++n) {
        std::string digits = std::to_string(n);
        // Pads to the width of the first number: `{08-10}` gives 08, 09, 10, while `$` becomes 8,
        // 9, 10.
        if (digits.size() < first.size())
            digits.insert(0, first.size() - digits.size(), '0');
        Entry one = entry;
        one.name = entry.name.substr(0, open) + digits + entry.name.substr(close + 1);
        for (std::string& arg : one.args)
            arg = replaced(arg, "$", std::to_string(n));
        entries.push_back(std::move(one));
    }
}

} // namespace

std::vector<Entry> readList(const std::string& file)
{
    std::vector<Entry> entries;
    source::eachLine(file, [&](std::string_view line) {
        std::vector<std::string> words = source::words(line);
        Entry entry;
        if (words.size() < 3 || std::sscanf(words[1].c_str(), "%dx%d", &entry.width, &entry.height) != 2)
            throw std::runtime_error("name, size and recipe expected");
        entry.name = words[0];
        entry.recipe = words[2];
        entry.args.assign(words.begin() + 3, words.end());
        addRow(entries, entry);
    });
    return entries;
}

} // namespace art
