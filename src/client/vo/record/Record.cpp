/*
 * Binds the static tables to the loaded database and reads single cells from their rows. A table
 * copies its rows at the first look-up and builds a hash index from id to row. Getters then read a
 * cell by column name and turn it into the column's type, with a fixed result for a missing cell.
 */
#include "client/vo/record/Record.h"

#include <cmath>

#include "client/App.h"
#include "client/utils/Localization.h"
#include "runtime/data/Numbers.h"

namespace game {

const Value Record::kNoRow;

// Does nothing once bound. False means that the database doesn't hold the table yet, and the next
// look-up tries again.
bool RecordTable::bind()
{
    if (!places_.empty())
        return true;
    const Value& table = App::database[name_];
    if (!table["records"].isList())
        return false;
    rows_ = table["records"].items();
    recordHash_ = table["recordHash"];

    // At least twice as many places as ids, so that probing always meets a free one and ends.
    // Three ids need 6 and get 8; an empty table still gets 4, which marks it as bound.
    std::size_t size = 4;
    while (size < recordHash_.size() * 2)
        size *= 2;
    places_.assign(size, {0, -1});
    for (std::size_t i = 0; i < recordHash_.size(); ++i) {
        const std::int32_t id = num::toInt(num::parse(recordHash_.keyAt(i)));
        const std::int32_t index = recordHash_.valueAt(i).toInt();
        // An index outside the rows is left out, and its id then reads as missing.
        if (index >= 0 && index < length())
            places_[placeOf(id)] = {id, index};
    }
    return true;
}

void RecordTable::unbind()
{
    rows_.clear();
    places_.clear();
    recordHash_ = {};
}

const Column* RecordTable::column(std::string_view name) const
{
    for (const Column& column : columns_) {
        if (column.name == name)
            return &column;
    }
    return nullptr;
}

Record::Int Record::readInt(std::string_view column, Value::Place& place) const
{
    const Value* cell = row_->find(column, place);
    return cell ? cell->toInt() : 0;
}

Record::Uint Record::readUint(std::string_view column, Value::Place& place) const
{
    const Value* cell = row_->find(column, place);
    return cell ? cell->toUint() : 0;
}

Record::Real Record::readReal(std::string_view column, Value::Place& place) const
{
    const Value* cell = row_->find(column, place);
    return cell ? cell->toNumber() : std::nan("");
}

Record::Text Record::readText(std::string_view column, Value::Place& place) const
{
    const Value* cell = row_->find(column, place);
    return cell ? cell->toText() : std::string();
}

Record::Key Record::readKey(std::string_view column, Value::Place& place) const
{
    const Value* cell = row_->find(column, place);
    // Translated at each read, so the table itself keeps the untranslated key.
    return cell ? Localization::word(cell->toText()) : std::string();
}

Record::List Record::readList(std::string_view column, Value::Place& place) const
{
    const Value* cell = row_->find(column, place);
    return cell ? *cell : Value();
}

Value Record::readColumn(const Column* column) const
{
    if (!column)
        return nullptr;
    Value::Place place;
    switch (column->type) {
    case ColumnType::Int: return readInt(column->name, place);
    case ColumnType::Uint: return readUint(column->name, place);
    case ColumnType::Real: return readReal(column->name, place);
    case ColumnType::List: return readList(column->name, place);
    default: break;
    }
    // Unlike its getter, which returns an empty text, a missing text or key is null here.
    if (!row_->has(column->name))
        return nullptr;
    return column->type == ColumnType::Key ? readKey(column->name, place) : readText(column->name, place);
}

} // namespace game
