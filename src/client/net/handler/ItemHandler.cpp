/*
 * Feeds the item store: an "items" object sets up the whole stock, and an "updateItem" list,
 * applied after it, changes single entries.
 */
#include "client/net/handler/ItemHandler.h"

#include "client/Manager/ItemManager.h"
#include "protocol/Items.h"

namespace game {

ItemHandler::ItemHandler()
{
    ProcessMessage::register_(Protocol::S_PLAYER_ITEMS, [this](const Value& message) {
        const Value& data = message["data"];
        if (data["items"].isObject())
            _sceneManager.itemManager->initHaveItems(data["items"]);
        if (data["updateItem"].isList())
            _sceneManager.itemManager->updateItem(data["updateItem"]);
    });
}

} // namespace game
