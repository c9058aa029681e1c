/*
 * Turns an item's id and num into a reward row with its picture and name.
 */
#include "client/game/item/CustomListItem.h"

#include "client/vo/record/Records.h"

namespace game {

CustomListItem::CustomListItem(const Value& obj)
    : RewardRow(pictureOfItem(obj["id"].toInt()), RItem::get(obj["id"].toInt()).name(), obj["num"].toInt(), 560)
{
}

} // namespace game
