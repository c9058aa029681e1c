#include "client/vo/record/Record.h"

#include <cmath>

#include "client/App.h"
#include "client/utils/Localization.h"
#include "runtime/data/Numbers.h"

namespace game {

const Value Record::kNoRow;

std::size_t RecordTable::placeOf(std::int32_t id) const
{
    const std::size_t mask = places_.size() - 1;
    std::size_t at = static_cast<std::uint32_t>(id) & mask;
    while (places_[at].index >= 0 && places_[at].id != id)
        at = (at + 1) & mask;
    return at;
}

bool RecordTable::bind()
{
    if (!places_.empty())
        return true;
    const Value& table = App::database[name_];
    if (!table["records"].isList())
        return false;
    rows_ = table["records"].items();
    recordHash_ = table["recordHash"];

    std::size_t size = 4;
    while (size < recordHash_.size() * 2)
        size *= 2;
    places_.assign(size, {0, -1});
    for (std::size_t i = 0; i < recordHash_.size(); ++i) {
        const std::int32_t id = num::toInt(num::parse(recordHash_.keyAt(i)));
        const std::int32_t index = recordHash_.valueAt(i).toInt();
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

const Value* RecordTable::row(std::int32_t id)
{
    if (!bind())
        return nullptr;
    const std::int32_t index = places_[placeOf(id)].index;
    return index < 0 ? nullptr : &rows_[static_cast<std::size_t>(index)];
}

const Value* RecordTable::rowAt(std::int32_t index)
{
    return bind() && index >= 0 && index < length() ? &rows_[static_cast<std::size_t>(index)] : nullptr;
}

const Column* RecordTable::column(std::string_view name) const
{
    for (const Column& column : columns_) {
        if (column.name == name)
            return &column;
    }
    return nullptr;
}

Record::Int Record::readInt(std::string_view column, int& slot) const
{
    const Value* cell = row_->find(column, slot);
    return cell ? cell->toInt() : 0;
}

Record::Uint Record::readUint(std::string_view column, int& slot) const
{
    const Value* cell = row_->find(column, slot);
    return cell ? cell->toUint() : 0;
}

Record::Real Record::readReal(std::string_view column, int& slot) const
{
    const Value* cell = row_->find(column, slot);
    return cell ? cell->toNumber() : std::nan("");
}

Record::Text Record::readText(std::string_view column, int& slot) const
{
    const Value* cell = row_->find(column, slot);
    return cell ? cell->toText() : std::string();
}

Record::Key Record::readKey(std::string_view column, int& slot) const
{
    const Value* cell = row_->find(column, slot);
    return cell ? Localization::word(cell->toText()) : std::string();
}

Record::List Record::readList(std::string_view column, int& slot) const
{
    const Value* cell = row_->find(column, slot);
    return cell ? *cell : Value();
}

Value Record::readColumn(const Column* column) const
{
    if (!column)
        return nullptr;
    int slot = 0;
    switch (column->type) {
    case ColumnType::Int: return readInt(column->name, slot);
    case ColumnType::Uint: return readUint(column->name, slot);
    case ColumnType::Real: return readReal(column->name, slot);
    case ColumnType::List: return readList(column->name, slot);
    default: break;
    }
    if (!row_->has(column->name))
        return nullptr;
    return column->type == ColumnType::Key ? readKey(column->name, slot) : readText(column->name, slot);
}

} // namespace game
