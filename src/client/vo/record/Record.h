#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// What the cells of a column are read as. A Key is a text that is shown in the player's language.
enum class ColumnType : std::uint8_t { Int, Uint, Real, Text, Key, List };

struct Column {
    std::string_view name;
    ColumnType type;
};

/// A table of the static database. It takes its rows at the first look-up and keeps them for the
/// run, whatever databases are loaded later.
class RecordTable {
public:
    RecordTable(const char* name, std::span<const Column> columns) : name_(name), columns_(columns) {}

    const Value* row(std::int32_t id)
    {
        if (places_.empty() && !bind())
            return nullptr;
        const std::int32_t index = places_[placeOf(id)].index;
        return index < 0 ? nullptr : &rows_[static_cast<std::size_t>(index)];
    }
    const Value* rowAt(std::int32_t index)
    {
        return bind() && index >= 0 && index < length() ? &rows_[static_cast<std::size_t>(index)] : nullptr;
    }
    std::int32_t length() const { return static_cast<std::int32_t>(rows_.size()); }
    bool bind();
    const Value& recordHash() const { return recordHash_; }
    const Column* column(std::string_view name) const;
    /// Lets the table take the rows of the next database; for tests.
    void unbind();

private:
    struct Place {
        std::int32_t id;
        std::int32_t index; ///< -1 in a free place
    };
    std::size_t placeOf(std::int32_t id) const
    {
        const std::size_t mask = places_.size() - 1;
        std::size_t at = static_cast<std::uint32_t>(id) & mask;
        while (places_[at].id != id && places_[at].index >= 0)
            at = (at + 1) & mask;
        return at;
    }

    const char* name_;
    std::span<const Column> columns_;
    std::vector<Value> rows_;
    std::vector<Place> places_; ///< by id; a power of two long, at most half full
    Value recordHash_;
};

/// A row read through its columns. Without a row every cell reads as missing.
class Record {
public:
    using Int = std::int32_t;
    using Uint = std::uint32_t;
    using Real = double;
    using Text = std::string;
    using Key = std::string;
    using List = Value;

    Record() = default;
    /// The copy stays at its row.
    Record(const Record& other) { setData(other.getData()); }
    Record& operator=(const Record& other)
    {
        setData(other.getData());
        return *this;
    }

    /// The database's own row: what is written into it, the columns return.
    const Value& getData() const { return *row_; }
    void setData(const Value& row)
    {
        kept_ = row;
        row_ = &kept_;
    }

protected:
    /// A missing cell reads as 0, in a Real as not a number, else as nothing.
    Int readInt(std::string_view column, Value::Place& place) const;
    Uint readUint(std::string_view column, Value::Place& place) const;
    Real readReal(std::string_view column, Value::Place& place) const;
    Text readText(std::string_view column, Value::Place& place) const;
    Key readKey(std::string_view column, Value::Place& place) const;
    List readList(std::string_view column, Value::Place& place) const;
    Value readColumn(const Column* column) const;

    void pointAt(const Value& row) { row_ = &row; }

private:
    static const Value kNoRow;

    const Value* row_ = &kNoRow;
    Value kept_;
};

/// What all record classes can do.
///
/// A look-up moves the one cursor of the class and returns it: read it before the next look-up,
/// or copy it (`const auto building = RBuildings::get(id);`) to stay at the row. Where there is no
/// such row the result is empty: it tests as false, and its columns can still be read.
template <class Class> class RecordOf : public Record {
public:
    static const Class& get(Int id) { return moveTo(Class::table.row(id)); }
    static const Class& getAt(Int index) { return moveTo(Class::table.rowAt(index)); }
    static Int recordsLength()
    {
        Class::table.bind();
        return length();
    }
    static const Value& recordHash()
    {
        Class::table.bind();
        return Class::table.recordHash();
    }
    /// The number of rows; 0 before the first look-up.
    static Int length() { return Class::table.length(); }

    /// A column by its name, read as its getter does: `column("cost_" + level)`.
    Value column(std::string_view name) const { return readColumn(Class::table.column(name)); }
    static bool hasColumn(std::string_view name) { return Class::table.column(name) != nullptr; }

    const Class* operator->() const { return static_cast<const Class*>(this); }
    operator const Class*() const { return getData().isNull() ? nullptr : static_cast<const Class*>(this); }

private:
    static const Class& moveTo(const Value* row)
    {
        if (!row) {
            static const Class none;
            return none;
        }
        Class::instance.pointAt(*row);
        return Class::instance;
    }
};

} // namespace game
