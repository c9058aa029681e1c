#include "client/net/handler/EquipmentHandler.h"

#include "client/Manager/EquipManager.h"
#include "client/net/Protocol.h"

namespace game {

EquipmentHandler::EquipmentHandler()
{
    ProcessMessage::register_(Protocol::S_EQUIPMENT_LIST, [this](const Value& message) {
        const Value& data = message["data"];
        EquipManager& store = *_sceneManager.equipManager;
        if (data.has("maxSize"))
            store.equipStoreMaxSize = data["maxSize"].toInt();
        for (const char* key : {"list", "add", "update"})
            if (data[key].isList())
                store.updateEquipData(data[key]);
        if (data["del"].toFlag())
            store.deleteEquip(data["del"].toText());
    });
}

} // namespace game
