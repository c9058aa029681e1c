#pragma once

#include "client/vo/record/Records.h"

namespace game {

/// Lets all tables take the rows of the next database.
inline void unbindTables()
{
#define TABLE(name) CLASS::table.unbind();
#include "client/vo/record/Tables.def"
}

} // namespace game
