/*
 * Edits the shared rows and tells the listeners after each edit, so a handler already finds the
 * new state. Use counts, made on demand, decide whether a removed row object has really gone or
 * still stands elsewhere in the list.
 */
#include "runtime/controls/List.h"

namespace rt {

int ListCollection::indexOf(const Value& row) const
{
    for (int i = 0; i < length(); ++i)
        if (rows_[i].is(row))
            return i;
    return -1;
}

void ListCollection::push(Value row) { addItemAt(std::move(row), length()); }

void ListCollection::addItemAt(Value row, int index)
{
    index = std::clamp(index, 0, length());
    // An empty map means not counted yet; the next removal then counts this row with the others.
    if (!uses_.empty())
        ++uses_[row];
    rows_.insertAt(static_cast<std::size_t>(index), std::move(row));
    tell({"add", index});
}

void ListCollection::removeItemAt(int index)
{
    if (index < 0 || index >= length())
        return;
    Value lost = leaving(rows_[index]);
    rows_.removeAt(static_cast<std::size_t>(index));
    tell({"remove", index, std::move(lost)});
}

/// One use less. The row itself when it was the last.
Value ListCollection::leaving(const Value& row)
{
    // Counted while the row is still in the list. With rows A, B, A the first A removed leaves a
    // count of 1 and gives null, the second gives A.
    if (uses_.empty())
        for (const Value& each : rows_.items())
            ++uses_[each];
    const auto use = uses_.find(row);
    if (use == uses_.end() || --use->second > 0)
        return {};
    const Value last = row;
    uses_.erase(use);
    return last;
}

void ListCollection::updateItem(const Value& row)
{
    if (!row.isNull())
        dispatchWith("changed", row);
}

void ListCollection::updateItemAt(int index)
{
    if (index < 0 || index >= length())
        return;
    const Value row = rows_[index];
    // Other values are told by their index, as they are no objects to be found by identity.
    if (row.isObject() || row.isList() || row.isNative())
        updateItem(row);
    else
        tell({"update", index});
}

void ListCollection::updateAll() { dispatchWith("changed"); }

void ListCollection::setRows(Value rows)
{
    uses_.clear();
    rows_ = rows.isList() ? std::move(rows) : Value::list();
    dispatchWith("reset");
}

} // namespace rt
