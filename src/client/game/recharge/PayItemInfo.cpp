/*
 * Turns one record of the server's catalogue into a PayItemInfo, with its name and description
 * localized, and derives a priority from the type of offer.
 */
#include "client/game/recharge/PayItemInfo.h"

#include <limits>

#include "client/utils/Localization.h"
#include "runtime/core/Loop.h"

namespace game {
namespace {

double real(const Value& data, const char* key)
{
    // A missing key gives NaN, which tells it apart from a real 0. NaN compares false even with
    // itself, so test for it with std::isnan.
    return data.has(key) ? data[key].toNumber() : std::numeric_limits<double>::quiet_NaN();
}

} // namespace

Ref<PayItemInfo> PayItemInfo::convertData(const Value& data)
{
    const auto info = make<PayItemInfo>();
    info->id = data["id"].toInt();
    info->pid = data["pid"].toText();
    info->product_Name = $(data["product_Name"].toText());
    info->product_Describe = $(data["product_Describe"].toText());
    info->product_Multiple = data["product_Multiple"].toInt();
    info->product_Value = data["product_Value"].toInt();
    info->price = real(data, "price");
    info->aid = data["aid"].toInt();
    info->rank = data["rank"].toInt();
    info->type = data["type"].toInt();
    info->ad = data["ad"].toInt();
    info->backgroung = data["backgroung"].toInt();
    info->oil = data["oil"].toInt();
    info->bonus = data["bonus"].toInt();
    info->btime = real(data, "btime");
    // Anything but a list becomes an empty list, so code that counts or loops over the items needs
    // no test.
    info->items = data["items"]["items"].isList() ? data["items"]["items"] : Value::list();
    info->allianceGift = data["allianceGift"].toInt();
    info->item_num = data["item_num"].toInt();
    info->eTime = real(data, "remaintime");
    info->subtype = data["subtype"].toInt();
    info->timespace = real(data, "timespace");
    // Marks when the record was converted, the moment to which `eTime` refers. `remainTime` isn't
    // filled in here and starts at 0, which `goods::showTime` treats as over.
    info->startTime = static_cast<double>(Loop::get().now());
    info->priority = getPriorityByType(info->type);
    return info;
}

int PayItemInfo::getPriorityByType(int type)
{
    // The result doesn't follow the type numbers: a promotion, type 2, gives 3 and a special
    // offer, type 3, gives 2. Normal goods share 0 with unknown types.
    switch (type) {
    case GoodsItemType::LIMITED_TIME_GOODS: return 1;
    case GoodsItemType::PROMOTION_GOODS: return 3;
    case GoodsItemType::SPECIAL_GOODS: return 2;
    default: return 0;
    }
}

} // namespace game
