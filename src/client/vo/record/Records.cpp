/*
 * Generates the column lists, the getters and the static members of the record classes by
 * including Tables.def twice under different macros. The first pass makes an array of names and
 * types for each table, the second the definitions that use it, so their order matters.
 */
#include "client/vo/record/Records.h"

namespace game {

// clang-format off

// The columns of each table by name.
#define CONCAT(a, b) a##b
// The extra step through CONCAT lets CLASS expand before it is pasted; pasted directly, every
// array would be called columnsOfCLASS.
#define COLUMNS_OF(Class) CONCAT(columnsOf, Class)
#define TABLE(name) static constexpr Column COLUMNS_OF(CLASS)[] = {
#define END_TABLE };
#define INT(column) {#column, ColumnType::Int},
#define UINT(column) {#column, ColumnType::Uint},
#define REAL(column) {#column, ColumnType::Real},
#define TEXT(column) {#column, ColumnType::Text},
#define KEY(column) {#column, ColumnType::Key},
#define LIST(column) {#column, ColumnType::List},
#include "client/vo/record/Tables.def"

// The getters. Each remembers where it found its column last.
#define GETTER(Type, column)               \
    Record::Type CLASS::column() const     \
    {                                      \
        static Value::Place place;         \
        return read##Type(#column, place); \
    }
// The table's own name becomes the key under which `bind` finds it in the database.
#define TABLE(name)                                     \
    RecordTable CLASS::table{#name, COLUMNS_OF(CLASS)}; \
    CLASS CLASS::instance;
#define END_TABLE
#define INT(column) GETTER(Int, column)
#define UINT(column) GETTER(Uint, column)
#define REAL(column) GETTER(Real, column)
#define TEXT(column) GETTER(Text, column)
#define KEY(column) GETTER(Key, column)
#define LIST(column) GETTER(List, column)
#include "client/vo/record/Tables.def"

} // namespace game
