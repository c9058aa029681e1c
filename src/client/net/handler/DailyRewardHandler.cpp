/*
 * Passes online rewards to their manager and keeps the attendance record in RoleManager. A message
 * with "item" replaces the record, and the steps after it then work on the record as it stands, so
 * one message can both deliver and update it.
 */
#include "client/net/handler/DailyRewardHandler.h"

#include "client/Manager/OnlineRewardManager.h"
#include "client/Manager/RoleManager.h"
#include "protocol/Events.h"

namespace game {

constexpr int kCollected = 2;

DailyRewardHandler::DailyRewardHandler()
{
    listen(Protocol::S_ONLINE_REWARD, &DailyRewardHandler::onlineRewardHandler);
    listen(Protocol::S_ATTENDANCE_INFO, &DailyRewardHandler::attendanceInfoHandler);
}

void DailyRewardHandler::onlineRewardHandler(const Value& message)
{
    _sceneManager.onlineRewardManager->refresh(message["data"]);
}

void DailyRewardHandler::attendanceInfoHandler(const Value& message)
{
    const Value& data = message["data"];
    RoleManager& role = *RoleManager::instance;
    if (!data["item"].isNull())
        role.attndanceInfo = data;
    // An update can come before the record that it belongs to; there is nothing to update then.
    Value& held = role.attndanceInfo;
    // Both an id and the collected state are needed: id 3 with state 2 pushes 3 to "alGet", while
    // id 3 with state 1 changes nothing.
    if (held.isObject() && data["id"].toInt() != 0 && data["state"].toInt() == kCollected) {
        if (!held["alGet"].isList())
            held.set("alGet", Value::list());
        Value(held["alGet"]).push(data["id"]);
    }
    if (held.isObject() && data["curPoint"].toInt() != 0) {
        held.set("curPoint", data["curPoint"]);
        held.set("isSign", data["isSign"]);
        role.updateAttendanceBtn();
    }
    // Doesn't depend on a held record, so the end of the attendance event is noted even if none
    // came.
    if (data["over"].toFlag()) {
        role.attndanceOver = true;
        role.updateAttendanceBtn();
    }
}

} // namespace game
