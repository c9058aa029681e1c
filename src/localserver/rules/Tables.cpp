/*
 * Loads the game's tables from one compressed AMF3 file and reads rows, texts and numbers from
 * them. Rows are found by id through each table's index, texts by a search for their key. Cells
 * often hold lists of numbers as text; `numbers` takes them apart, and the costs and single values
 * are built on it.
 */
#include "localserver/rules/Tables.h"

#include <algorithm>
#include <cmath>

#include "localserver/service/Storage.h"
#include "rules/Costs.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Zlib.h"

namespace server {

std::unique_ptr<Tables> Tables::load(const std::string& application)
{
    const auto packed = readFile(application + "/assets/data.bytes");
    // A failed step leaves an empty optional that the next one passes on, so one check at the end
    // covers reading, inflating and decoding.
    const auto bytes = packed ? rt::zlib::inflate(*packed) : std::nullopt;
    const auto database = bytes ? rt::amf3::read(*bytes) : std::nullopt;
    if (!database || !(*database)["buildings"]["records"].isList())
        return nullptr;
    return std::make_unique<Tables>(*database);
}

const Value& Tables::row(std::string_view table, int id) const
{
    const Value& content = database_[table];
    // `recordHash` leads from the id, as text, to the position in `records`. For an unknown id the
    // null found here is itself returned.
    const Value& place = content["recordHash"][std::to_string(id)];
    return place.isNull() ? place : content["records"][place.toInt()];
}

const std::vector<Value>& Tables::rows(std::string_view table) const { return database_[table]["records"].items(); }

/// Both tables of texts name the key by their own name.
static std::string textIn(const std::vector<Value>& rows, const char* name, std::string_view key, std::string_view language)
{
    // The first row with that key and a text in the language wins; otherwise the key itself is
    // returned.
    for (const Value& row : rows)
        if (row[name].text() == key && row[language].isText())
            return row[language].toText();
    return std::string(key);
}

std::string Tables::word(std::string_view key, std::string_view language) const
{
    return textIn(rows("word"), "word", key, language);
}

std::string Tables::note(std::string_view key, std::string_view language) const
{
    return textIn(rows("msg"), "msg", key, language);
}

const Value& Tables::column(const Value& row, std::string_view name, int level)
{
    // "cost" and 3 give the column "cost_3".
    return row[std::string(name) + "_" + std::to_string(level)];
}

std::vector<double> numbers(const Value& cell)
{
    std::vector<double> found;
    // Something that isn't a number becomes 0 instead of being left out, which would shift the
    // pairs behind it.
    const auto add = [&found](double number) { found.push_back(std::isnan(number) ? 0 : number); };
    if (cell.isList()) {
        for (const Value& item : cell.items())
            add(item.toNumber());
        return found;
    }
    const std::string text = cell.toText();
    // Both separators count alike: "1102,10;1211,2" gives 1102, 10, 1211, 2. A separator at the
    // end adds nothing, and an empty text gives no numbers.
    for (std::size_t from = 0; from < text.size();) {
        const std::size_t end = std::min(text.find_first_of(";,", from), text.size());
        add(rt::num::parse(std::string_view(text).substr(from, end - from)));
        from = end + 1;
    }
    return found;
}

rules::Amounts amountsOf(const Value& cell)
{
    const auto found = numbers(cell);
    rules::Amounts amounts{};
    // A short list leaves the remaining amounts at 0; surplus numbers are ignored.
    std::copy_n(found.begin(), std::min(found.size(), amounts.size()), amounts.begin());
    return amounts;
}

rules::Cost levelCost(const Value& row, std::string_view base, int level)
{
    std::vector<rules::Amounts> factors;
    // Level 3 collects `cost_1` to `cost_3`; level 0 collects no factors.
    for (int step = 1; step <= level; ++step)
        factors.push_back(amountsOf(Tables::column(row, "cost", step)));
    return rules::levelCost(amountsOf(row[base]), factors);
}

double numberAt(const Value& cell, std::size_t place)
{
    const auto found = numbers(cell);
    // A place behind the end reads as 0.
    return place < found.size() ? found[place] : 0;
}

} // namespace server
