/*
 * Builds the ground of the world map and writes it, as compressed AMF3, to assets/terrain.bytes.
 * The source names pieces, each a letter with a choice of images, draws templates out of piece
 * letters, and draws the world out of template letters. Each template becomes a screen numbered in
 * the order of the file, and the map holds these numbers in place of the letters.
 */
#include "Terrain.h"

#include <map>
#include <stdexcept>
#include <vector>

#include "Source.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Value.h"
#include "runtime/data/Zlib.h"

using rt::Value;

namespace {

/// Drawings are written row by row, while the game reads them column by column.
template <class Cell> Value columns(const std::vector<std::string>& rows, Cell cell)
{
    // The first row sets the width. A shorter row makes at(x) throw, while a longer one is cut to
    // that width.
    Value all = Value::list();
    for (std::size_t x = 0; x < rows.at(0).size(); ++x) {
        Value column = Value::list();
        for (std::size_t y = 0; y < rows.size(); ++y)
            column.push(cell(rows[y].at(x), x, y));
        all.push(column);
    }
    return all;
}

} // namespace

void packTerrain(const std::string& content, const std::string& output)
{
    std::map<char, std::vector<std::string>> pieces;
    std::vector<std::pair<char, std::vector<std::string>>> drawings; // the last one is the world
    source::eachLine(content + "/terrain.txt", [&](std::string_view line) {
        const std::vector<std::string> words = source::words(line);
        // Any line without one of the three keywords is a row of the drawing opened last, so rows
        // must follow their "template" or "world" line. Only the first word counts, so a row holds
        // no blanks.
        if (words[0] == "piece")
            pieces[words.at(1)[0]].assign(words.begin() + 2, words.end());
        else if (words[0] == "template")
            drawings.push_back({words.at(1)[0], {}});
        else if (words[0] == "world")
            drawings.push_back({0, {}});
        else
            drawings.back().second.push_back(words[0]);
    });

    std::map<char, int> numbers;
    Value screens = Value::list();
    for (const auto& [letter, rows] : drawings) {
        // The letter 0 marks the world, which is a map of screens and no screen itself.
        if (!letter)
            continue;
        // Taken before the push, the size is the index of the screen that follows.
        numbers[letter] = static_cast<int>(screens.size());
        screens.push(columns(rows, [&](char kind, std::size_t x, std::size_t y) {
            const std::vector<std::string>& choice = pieces.at(kind);
            // The place picks the image, which looks mixed but comes out the same on each run. At
            // x = 2, y = 3 the sum is 14 + 39 + 6 = 59, and of four choices that takes index 3.
            const std::string& key = choice[(x * 7 + y * 13 + x * y) % choice.size()];
            // "a,b" gives terrainID "a" and imgID "b". Without a comma both get the whole key, as
            // npos + 1 is 0.
            const std::size_t comma = key.find(',');
            return Value::object({{"terrainID", key.substr(0, comma)}, {"imgID", key.substr(comma + 1)}});
        }));
    }
    // at throws for a letter that no template has, so a gap in the world stops the packing.
    const Value map = columns(drawings.back().second, [&](char kind, std::size_t, std::size_t) { return numbers.at(kind); });
    source::write(output + "/assets/terrain.bytes",
                  rt::zlib::deflate(rt::amf3::write(Value::object({{"map", map}, {"screen", screens}}))));
}
