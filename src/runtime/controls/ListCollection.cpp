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
    rows_.insertAt(static_cast<std::size_t>(index), std::move(row));
    dispatchWith("add", index);
}

void ListCollection::setItemAt(Value row, int index)
{
    if (index < 0 || index >= length())
        return;
    rows_.setAt(static_cast<std::size_t>(index), std::move(row));
    dispatchWith("update", index);
}

void ListCollection::removeItemAt(int index)
{
    if (index < 0 || index >= length())
        return;
    rows_.removeAt(static_cast<std::size_t>(index));
    dispatchWith("remove", index);
}

bool ListCollection::removeItem(const Value& row)
{
    const int index = indexOf(row);
    removeItemAt(index);
    return index >= 0;
}

void ListCollection::removeAll() { setRows(Value::list()); }

void ListCollection::updateItemAt(int index)
{
    if (index >= 0 && index < length())
        dispatchWith("update", index);
}

void ListCollection::setRows(Value rows)
{
    rows_ = rows.isList() ? std::move(rows) : Value::list();
    dispatchWith("reset");
}

} // namespace rt
