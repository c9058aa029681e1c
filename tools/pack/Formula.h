#pragma once

#include <string>
#include <string_view>

/// What a sum in a table may use.
struct Counts {
    double n = 1;  ///< number of the column in its family
    double r = 1;  ///< which copy of its row
    double id = 0; ///< the row's id
};

/// Works out every {...} in a cell. {~...} gives a neat number, {;...} lists all levels.
std::string fillFormulas(std::string_view cell, const Counts& counts);
