/*
 * Describes the tables of the game database as plain data. The macros turn the shared list of
 * record columns into table shapes at compile time, and gameTables adds the two translated tables,
 * whose columns follow from the languages.
 */
#include "Schema.h"

#include <cctype>

#include "Texts.h"

namespace {

// The record classes and the sources share one list of columns.
#define TABLE(table)                                                                                                             \
    {                                                                                                                            \
#table,                                                                                                                  \
        {
#define INT(column) {#column, CellType::Int},
// Signed and unsigned columns share one cell type here.
#define UINT(column) {#column, CellType::Int},
#define REAL(column) {#column, CellType::Real},
#define TEXT(column) {#column, CellType::Text},
#define KEY(column) {#column, CellType::Key},
#define LIST(column) {#column, CellType::List},
#define END_TABLE                                                                                                                \
    }                                                                                                                            \
    }                                                                                                                            \
    ,
// Each macro call in the list becomes part of an initialiser: INT(id) turns into {"id",
// CellType::Int}, and TABLE opens the braces that END_TABLE closes.
const std::vector<TableShape> kRecordTables{
#include "client/vo/record/Tables.def"
};

TableShape translated(const std::string& name)
{
    TableShape table{name, {{"id", CellType::Int}}};
    // Only msg has a text column named after itself, between the id and the languages.
    if (name == "msg")
        table.columns.push_back({name, CellType::Text});
    for (const std::string& language : kLanguages)
        table.columns.push_back({language, CellType::Text});
    return table;
}

} // namespace

int TableShape::indexOf(const std::string& column) const
{
    // With two columns of the same name the first one counts.
    for (std::size_t i = 0; i < columns.size(); ++i)
        if (columns[i].name == column)
            return static_cast<int>(i);
    return -1;
}

std::vector<std::string> familyMembers(const std::string& name)
{
    const std::size_t dots = name.find("..");
    if (dots == name.npos)
        return {name};
    // Walks back over all digits before the dots, so that "a10..12" starts at 10 and not at 0. For
    // "cost_1..21" the stem is "cost_".
    std::size_t digits = dots;
    while (digits > 0 && std::isdigit(static_cast<unsigned char>(name[digits - 1])))
        --digits;
    const std::string stem = name.substr(0, digits);
    std::vector<std::string> members;
    // Both ends belong to the family; a start above the end gives no members. Numbers are written
    // anew, so "a01..03" gives a1, a2 and a3.
    for (int i = std::stoi(name.substr(digits, dots - digits)); i <= std::stoi(name.substr(dots + 2)); ++i)
        members.push_back(stem + std::to_string(i));
    return members;
}

std::vector<TableShape> gameTables()
{
    std::vector<TableShape> tables = kRecordTables;
    tables.push_back(translated("msg"));
    tables.push_back(translated("keyWord"));
    return tables;
}
