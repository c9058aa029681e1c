#include "client/Manager/ItemManager.h"

#include "client/App.h"

namespace game {

void ItemManager::reset()
{
    mainType = subType = 1;
    itemNums.clear();
    for (auto& rows : catalogue)
        rows.clear();
    for (const Value& row : App::database["item"]["records"].items()) {
        const int category = row["itemType"].toInt();
        if (row["available"].toInt() == 1 && category >= 1 && category <= 5)
            catalogue[category].push_back(row);
    }
}

} // namespace game
