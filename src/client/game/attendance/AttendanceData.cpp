/*
 * Builds a reward row from a server item, while RoleManager decides in refresh whether it is
 * collected or collectable.
 */
#include "client/game/attendance/AttendanceData.h"

#include "client/Manager/RoleManager.h"
#include "client/vo/record/Records.h"

namespace game {

AttendanceData::AttendanceData(const Value& item)
    : id(item["id"].toInt()), itemId(item["itemid"].toInt()), needPoint(item["needpoint"].toInt())
{
    // An itemId without a record leaves itemIcon at 0.
    if (const auto row = RItem::get(itemId))
        itemIcon = row.icon();
    refresh();
}

void AttendanceData::refresh()
{
    isReceive = RoleManager::instance->isReceive(id);
    canReceive = RoleManager::instance->canReceive(id, needPoint);
}

} // namespace game
