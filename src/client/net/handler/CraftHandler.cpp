/*
 * Keeps the material stock and the crafting queue up to date. City data brings both, and later
 * messages bring either one by itself. The stock is replaced as a whole, and materials that were
 * gained or made are also shown to the player.
 */
#include "client/net/handler/CraftHandler.h"

#include "client/Manager/EquipManager.h"
#include "client/Manager/ItemManager.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/net/handler/Jobs.h"
#include "client/queue/QueueType.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "protocol/Items.h"

namespace game {

constexpr int kMadeNotice = 27;

CraftHandler::CraftHandler()
{
    share(Protocol::S_BUILD_DATA, &CraftHandler::takeCity);
    listen(Protocol::S_UPDATE_STUFF, &CraftHandler::receiveUpdateStuff);
    listen(Protocol::S_DECOMPOSE_CD, &CraftHandler::receiveEquipCD);
}

// Craft jobs need no fields beyond those that Jobs::take sets, so the fill step is empty. A
// missing list leaves the queue alone.
static void takeJobs(const Value& jobs)
{
    Jobs::take(jobs, QueueType::CRAFT, [](QueueData&, const Value&) {});
}

void CraftHandler::takeCity(const Value& data)
{
    takeJobs(data["stuffcd"]);
    if (!data["stuff"].isNull())
        _sceneManager.equipManager->stuff = data["stuff"];
}

void CraftHandler::receiveEquipCD(const Value& message) { takeJobs(message["data"]["stuffcd"]); }

void CraftHandler::receiveUpdateStuff(const Value& message)
{
    const Value& data = message["data"];
    if (!data["stuff"].isNull())
        _sceneManager.equipManager->stuff = data["stuff"];
    // The popup expects "num" where the message has "count", so each material is rebuilt;
    // "isStuff" marks the entries as materials, not items.
    if (data["add"].isList()) {
        Value found = Value::list();
        for (const Value& material : data["add"].items())
            found.push(Value::object({{"id", material["id"]}, {"quality", material["quality"]}, {"num", material["count"]}}));
        _sceneManager.itemManager->showTreasuresPop(
            Value::object({{"itemId", data["boxId"]}, {"data", found}, {"isStuff", true}}));
    }
    // One notice covers the whole batch, with the icon of its first material.
    if (!data["make"].empty()) {
        const int icon = RComponent::get(data["make"][0]["id"].toInt()).icon();
        FloatNotice::show(FloatNoticeData::ofRow(kMadeNotice, MaterialIcon::getMaterialIconPath(icon)));
    }
}

} // namespace game
