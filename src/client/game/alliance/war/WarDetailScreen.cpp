/*
 * Shows a rally with the marches that have joined, then the places still open or locked, then
 * plain numbers. The base class receives the messages and numbers the rows; this class supplies
 * the places through `takeColumn` and `takenRows`, and picks the kind of row in `createRow`. A tap
 * on a place leads to the unlock pop or, after checks of room and owner, to the choice of troops.
 */
#include "client/game/alliance/war/WarDetailScreen.h"

#include "client/game/alliance/war/MarchRow.h"
#include "client/game/alliance/war/OpenRallyPositionPop.h"
#include "client/game/alliance/war/RallyAccessoryClose.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(WarDetailScreen, "rallyDetail")

void WarDetailScreen::takeColumn(const Value& column)
{
    constexpr int kTaken = 1;
    // Each message brings the whole column, so the old places are dropped. Taken ones are left
    // out, as their marches have rows of their own.
    _fields = Value::list();
    for (const Value& slot : column.items())
        if (slot["status"].toInt() != kTaken)
            _fields.push(slot);
}

// Marches come first, then places, up to MAX_POSITION in all: with 48 marches and 5 places, the
// last 3 places are not shown.
Value WarDetailScreen::takenRows() const
{
    Value rows = Value::list();
    for (const Value* part : {&_detail, &_fields})
        for (const Value& row : part->items())
            if (rows.size() < MAX_POSITION)
                rows.push(row);
    return rows;
}

Ref<DisplayObject> WarDetailScreen::createRow(const Value& row)
{
    // Only a march has a `helpId`; the other rows are places.
    if (row["helpId"].toFlag())
        return createMarchRow(row, "已支援");
    const bool leads = topData["fname"].toText() == RoleData::userName; // whose troops are there already
    // The leader cannot join his own rally, but he can still tap a locked place to unlock it.
    return make<RallyAccessoryClose>(row, !leads || RallyAccessoryClose::isLocked(row), [this, row] { tapSlot(row); });
}

void WarDetailScreen::tapSlot(const Value& slot)
{
    if (RallyAccessoryClose::isLocked(slot)) {
        PopUpManager::addPopUp(make<OpenRallyPositionPop>(pointId.toText(), topData["fname"].toText()));
        return;
    }
    const int room = roomOrAlert();
    // `roomOrAlert` has already told the player.
    if (room == 0)
        return;
    const std::string owner = slot["role"].toText();
    // A place is kept by role name, while the leader is recognised by user name. An empty owner
    // lets anybody in.
    if (!owner.empty() && owner != RoleData::roleName)
        return Alerts::tell($("该位置属于其他人"));
    // The troops go to the leader, so his name and position (`fname`, `fx`, `fy`) are used and not
    // those of the target.
    const Value order = Value::object({{"username", topData["fname"]},
                                       {"x", topData["fx"]},
                                       {"y", topData["fy"]},
                                       {"troopSize", room},
                                       {"armyState", ArmyState::RALLY_HELP}});
    MapUIManager& map = MapUIManager::getInstance();
    // `order` is captured by value, so `join` still works if it is called after this method has
    // returned.
    const auto join = [&map, order] { map.showArmyUI(0, order, 0, screen<WarDetailScreen>()); };
    if (topData["tname"].toFlag()) // not against the dead
        map.askIfProtected(join);
    else
        join();
}

} // namespace game
