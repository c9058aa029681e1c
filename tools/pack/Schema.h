#pragma once

#include <string>
#include <vector>

enum class CellType { Int, Real, Text, Key, List }; ///< a Key is shown in the player's language

struct Column {
    std::string name;
    CellType type;
};

/// One table of the game database.
struct TableShape {
    std::string name;
    std::vector<Column> columns;

    int indexOf(const std::string& column) const; ///< -1 when there is none
};

/// All tables that have a source of their own: those of the game's record classes, `msg` and `keyWord`.
std::vector<TableShape> gameTables();

/// "cost_1..21" gives cost_1 to cost_21 and any other name itself.
std::vector<std::string> familyMembers(const std::string& name);
