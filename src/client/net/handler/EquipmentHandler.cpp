/*
 * Applies changes in the player's equipment to EquipManager. One message can carry several parts,
 * which are taken in a fixed order: store size, full list, additions, a removal, updates.
 * Additions can also be announced with a float notice.
 */
#include "client/net/handler/EquipmentHandler.h"

#include "client/Manager/EquipManager.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"

namespace game {
namespace {

constexpr int kCraftedNotice = 26, kReceivedNotice = 28;

/// `type` says where the pieces come from.
void announce(const Value& pieces, int type)
{
    // The first piece supplies the icon, so an empty list has to stop here. Type 1 gives row 26,
    // types 2 and 3 give row 28, and 0 or 4 shows nothing.
    if (pieces.empty() || type < 1 || type > 3)
        return;
    const int icon = REquipment::get(pieces[0]["eid"].toInt()).icon();
    FloatNotice::show(FloatNoticeData::ofRow(type == 1 ? kCraftedNotice : kReceivedNotice, EquipmentIcon::getEquipPath(icon)));
}

} // namespace

EquipmentHandler::EquipmentHandler() { listen(Protocol::S_EQUIPMENT_LIST, &EquipmentHandler::receiveEquipments); }

void EquipmentHandler::receiveEquipments(const Value& message)
{
    const Value& data = message["data"];
    EquipManager& store = *_sceneManager.equipManager;
    if (data.has("maxSize"))
        store.updateStoreMaxSize(data["maxSize"].toInt());
    if (data["list"].isList())
        store.updateEquipData(data["list"]);
    if (data["add"].isList()) {
        store.updateEquipData(data["add"]);
        announce(data["add"], data["type"].toInt());
    }
    // Holds a single id, not a list: the flag test tells whether there is one, and its text is
    // what gets deleted.
    if (data["del"].toFlag())
        store.deleteEquip(data["del"].toText());
    if (data["update"].isList())
        store.updateEquipData(data["update"]);
}

} // namespace game
