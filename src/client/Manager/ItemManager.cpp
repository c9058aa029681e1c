#include "client/Manager/ItemManager.h"

#include "client/vo/record/Records.h"

namespace game {

void ItemManager::reset()
{
    mainType = subType = 1;
    itemNums.clear();
    for (auto& rows : catalogue)
        rows.clear();
    for (int i = 0, items = RItem::recordsLength(); i < items; ++i) {
        const RItem& item = RItem::getAt(i);
        if (item.available() == 1 && item.itemType() >= 1 && item.itemType() <= 5)
            catalogue[item.itemType()].push_back(item.getData());
    }
}

} // namespace game
