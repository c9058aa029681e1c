#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "localserver/Using.h"
#include "rules/Cost.h"

namespace server {

/// The static tables, from the same file that the client reads.
class Tables {
public:
    /// Null when the application directory holds no readable database.
    static std::unique_ptr<Tables> load(const std::string& application);
    explicit Tables(Value database) : database_(std::move(database)) {}

    /// The row with that id; null when there is none.
    const Value& row(std::string_view table, int id) const;
    /// All rows, in their order.
    const std::vector<Value>& rows(std::string_view table) const;
    /// A text of the game in a language; the key itself where there is none.
    std::string word(std::string_view key, std::string_view language) const;
    /// The note of that key in the table `msg`.
    std::string note(std::string_view key, std::string_view language) const;
    /// A column that belongs to a level, such as "cost_3".
    static const Value& column(const Value& row, std::string_view name, int level);

private:
    Value database_;
};

/// The numbers of a cell: a list, or a text that separates them with ";" or ",".
std::vector<double> numbers(const Value& cell);
/// One of them; 0 past the end.
double numberAt(const Value& cell, std::size_t place);
/// What a cell of costs holds.
rules::Amounts amountsOf(const Value& cell);
/// What a level costs before bonuses, of a row with a column `base` and a cost for each level.
rules::Cost levelCost(const Value& row, std::string_view base, int level);

} // namespace server
