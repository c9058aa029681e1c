#pragma once

#include "client/vo/record/Record.h"

// The record classes, one for each table of Tables.def. They are only declared here, so that
// including them all is cheap:
//
//     class RBuildings : public RecordOf<RBuildings> {
//     public:
//         Int id() const;
//         Key name() const;
//         ...

#define TABLE(name)                        \
    class CLASS : public RecordOf<CLASS> { \
    public:                                \
        static RecordTable table;          \
        static CLASS instance;
#define END_TABLE };
#define INT(column) Int column() const;
#define UINT(column) Uint column() const;
#define REAL(column) Real column() const;
#define TEXT(column) Text column() const;
#define KEY(column) Key column() const;
#define LIST(column) List column() const;

namespace game {
#include "client/vo/record/Tables.def"
} // namespace game
