#pragma once

#include <string>
#include <vector>

enum class CellType { Int, Real, Text, Key, List };

struct Column {
    std::string name;
    CellType type;
};

/// One table of the game database.
struct TableShape {
    std::string name;
    bool sparse = false; ///< rows hold only the cells that are written
    std::vector<Column> columns;

    int indexOf(const std::string& column) const; ///< -1 when there is none
};

std::vector<TableShape> readSchema(const std::string& path);

/// "cost_1..21" gives cost_1 to cost_21 and any other name itself.
std::vector<std::string> familyMembers(const std::string& name);
