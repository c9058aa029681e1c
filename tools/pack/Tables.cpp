/*
 * Turns the table files of a content folder into the database. readTable feeds each line to a
 * TableReader, which understands a header with rows of cells below it as well as cards of "column
 * = cell" lines; both end in addRows, which widens ranges of ids, fills in formulas and types the
 * cells by the table's shape. Texts that players see are registered in the shared Texts along the
 * way. readDatabase therefore completes the messages only after all tables have been read.
 */
#include "Tables.h"

#include <map>
#include <optional>
#include <set>
#include <stdexcept>

#include "Formula.h"
#include "Source.h"
#include "runtime/data/Numbers.h"

using rt::Value;

namespace {

/// What one column of a file's header stands for.
struct Heading {
    std::vector<int> columns; ///< places in the table, one a member of the family
    std::string language;     ///< set where it holds translations of those columns
};

double toNumber(const std::string& cell)
{
    const double number = rt::num::parse(cell);
    // Only NaN differs from itself, so this catches what parse could not read.
    if (number != number)
        throw std::runtime_error("\"" + cell + "\" is no number");
    return number;
}

Value toValue(const std::string& cell, CellType type)
{
    switch (type) {
    case CellType::Int:
    case CellType::Real: return type == CellType::Int ? static_cast<double>(rt::num::toInt64(toNumber(cell))) : toNumber(cell);
    case CellType::Text:
    case CellType::Key: return withLineBreaks(cell);
    case CellType::List: break;
    }
    Value list = Value::list();
    // split gives one empty part for an empty text, which toNumber would then be asked to read; an
    // empty cell has to become an empty list instead.
    if (!cell.empty())
        for (const std::string& item : source::split(cell, ","))
            list.push(toNumber(item));
    return list;
}

// Keeps the state of one file. headings_ and cells_ run side by side with the id in front. In the
// table form the headings stay and each line replaces the cells; in the card form both grow until
// the card is finished.
class TableReader {
public:
    TableReader(const TableShape& shape, Texts& texts) : shape_(shape), texts_(texts) {}

    void read(std::string_view line)
    {
        if (line == "sparse") {
            sparse_ = true;
        } else if (line.starts_with('[')) {
            // A new card closes the one before it. As a card is otherwise closed only by finish,
            // lines after the first card are read as card lines up to the end of the file.
            finishCard();
            // "[12]" without its first character is "12]", and the part before the "]" is the id.
            startCard(source::split(line.substr(1), "]")[0]);
        } else if (card_) {
            const auto [column, cell] = source::pair(line);
            headings_.push_back(heading(column));
            cells_.push_back(cell);
        } else if (headings_.empty()) {
            for (const std::string& name : source::split(line, "|"))
                headings_.push_back(heading(name));
        } else {
            cells_ = source::split(line, "|");
            if (cells_.size() != headings_.size())
                throw std::runtime_error(std::to_string(cells_.size()) + " cells under " + std::to_string(headings_.size()) +
                                         " columns");
            addRows();
        }
    }

    Value finish()
    {
        // No further "[" follows the last card, so it is added here.
        finishCard();
        return table_;
    }

private:
    Heading heading(const std::string& name)
    {
        // "name:ru" gives the column "name" and the language "ru"; without a colon the language
        // stays empty and substr takes the whole name.
        const std::size_t colon = name.find(':');
        Heading found{{}, colon == name.npos ? "" : name.substr(colon + 1)};
        for (const std::string& member : familyMembers(name.substr(0, colon))) {
            found.columns.push_back(shape_.indexOf(member));
            if (found.columns.back() < 0)
                throw std::runtime_error(shape_.name + " has no column " + member);
        }
        // Translations beside a column mean that players see it. row and withTexts rely on this
        // being known before the first row is made.
        if (!found.language.empty())
            shown_.insert(found.columns.begin(), found.columns.end());
        return found;
    }

    /// The card [*] holds what all cards after it begin with.
    void startCard(const std::string& id)
    {
        headings_ = common_.first;
        cells_ = common_.second;
        if (headings_.empty()) {
            // Without a common card the id still needs its place, as cells_[0] is written below
            // and read by finishCard and addRows.
            headings_ = {heading("id")};
            cells_ = {""};
        }
        cells_[0] = id;
        card_ = true;
    }

    void finishCard()
    {
        // The common card makes no row. A second [*] starts from the first one, since startCard
        // copies common_ for it too, and then replaces it.
        if (card_ && cells_[0] == "*")
            common_ = {headings_, cells_};
        else if (card_)
            addRows();
        card_ = false;
    }

    /// The row, or all the rows of a range of ids.
    void addRows()
    {
        // A range in the id cell makes one row for each id, all from the same cells. Copies count
        // from 1 for the formulas.
        const std::vector<std::string> ids = familyMembers(cells_[0]);
        for (std::size_t copy = 0; copy < ids.size(); ++copy)
            addRow(table_, row(ids[copy], static_cast<double>(copy + 1)));
    }

    Value row(const std::string& id, double copy)
    {
        // A column without a value stays apart from one with an empty cell, which withTexts needs
        // for sparse tables. Where a plain column is named twice the later cell wins, so a card
        // can override what [*] gave it.
        std::vector<std::optional<std::string>> filled(shape_.columns.size());
        std::map<int, std::vector<std::pair<std::string, std::string>>> translations;
        for (std::size_t i = 0; i < headings_.size(); ++i) {
            // The blank in front lets a cell that begins with "/ " be split too, with an empty
            // first part. The id cell is replaced by the single id, as it may hold a whole range.
            const std::vector<std::string> parts = source::split(" " + (i ? cells_[i] : id), " / ");
            for (std::size_t member = 0; member < headings_[i].columns.size(); ++member) {
                // Formulas are given the id as a number, so an id that is no number is thrown
                // here.
                const Counts counts{static_cast<double>(member + 1), copy, toNumber(id)};
                // If a cell has fewer parts than the family has members, the last part repeats: "1
                // / 2" over three columns gives 1, 2 and 2.
                const std::string cell = fillFormulas(parts[std::min(member, parts.size() - 1)], counts);
                const int column = headings_[i].columns[member];
                if (headings_[i].language.empty())
                    filled[column] = cell;
                else if (!cell.empty())
                    translations[column].emplace_back(headings_[i].language, withLineBreaks(cell));
            }
        }
        return withTexts(filled, translations);
    }

    Value withTexts(const std::vector<std::optional<std::string>>& filled,
                    const std::map<int, std::vector<std::pair<std::string, std::string>>>& translations)
    {
        Value row = Value::object();
        for (std::size_t i = 0; i < filled.size(); ++i) {
            const Column& column = shape_.columns[i];
            // "-" leaves the field out of the row in any table, a cell that is not written only in
            // a sparse one. Elsewhere a missing cell is read as an empty one.
            if ((!filled[i] && sparse_) || filled[i] == "-")
                continue;
            row.set(column.name, toValue(filled[i].value_or(""), column.type));
            const bool shown = column.type == CellType::Key || shown_.contains(static_cast<int>(i));
            // The key is taken from the finished value, so it holds real line breaks. Cells
            // without letters, such as "10", need no translation.
            const std::string key = row[column.name].toText();
            if (!shown || !hasLetters(key))
                continue;
            texts_.use(key);
            if (const auto found = translations.find(static_cast<int>(i)); found != translations.end())
                for (const auto& [language, text] : found->second)
                    texts_.add(key, language, text);
        }
        return row;
    }

    const TableShape& shape_;
    Texts& texts_;
    std::vector<Heading> headings_;
    std::vector<std::string> cells_;
    std::pair<std::vector<Heading>, std::vector<std::string>> common_;
    bool card_ = false;
    bool sparse_ = false; ///< rows hold only the cells that are written
    std::set<int> shown_; ///< columns with translations beside them
    Value table_ = newTable();
};

} // namespace

std::string withLineBreaks(std::string_view text)
{
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // Looks for a backslash followed by "n". The index then skips the second character, so
        // four characters such as a\nb become three.
        const bool lineBreak = text.substr(i, 2) == "\\n";
        result += lineBreak ? '\n' : text[i];
        i += lineBreak;
    }
    return result;
}

Value newTable() { return Value::object({{"records", Value::list()}, {"recordHash", Value::object()}}); }

void addRow(Value& table, const Value& row)
{
    // Both are handles on the table's own list and object, so what is added to them stands in the
    // table.
    Value records = table["records"];
    Value hash = table["recordHash"];
    const std::string id = row["id"].toText();
    if (hash.has(id))
        throw std::runtime_error("id " + id + " stands twice");
    // The size before the push is the index that the row is about to get: the first id maps to 0,
    // the second to 1.
    hash.set(id, records.size());
    if (!records.empty())
        Value(row).shareLayout(records[0]);
    records.push(row);
}

Value readTable(const std::string& path, const TableShape& shape, Texts& texts)
{
    TableReader reader(shape, texts);
    source::eachLine(path, [&](std::string_view line) { reader.read(line); });
    return reader.finish();
}

Value readDatabase(const std::string& content, Texts& texts)
{
    Value database = Value::object();
    for (const TableShape& shape : gameTables())
        database.set(shape.name, readTable(content + "/tables/" + shape.name + ".txt", shape, texts));
    // complete puts a new object into `row` instead of changing the old one, so the rows are
    // gathered in a fresh table that takes the place of the first.
    Value messages = newTable();
    for (Value row : database["msg"]["records"].items()) {
        texts.complete(row, row["msg"].toText());
        addRow(messages, row);
    }
    database.set("msg", messages);
    return database;
}
