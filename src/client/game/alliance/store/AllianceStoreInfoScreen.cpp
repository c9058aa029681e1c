/*
 * Shows the goods that can be bought with loyalty, grouped by item type. On loading it prepares a
 * group for each type in the shop records, then asks the server for the stock. The answer sets the
 * counts and the groups are drawn; after a purchase, the buying pop-up calls updateLoyalty to
 * renew the balance in the bar.
 */
#include "client/game/alliance/store/AllianceStoreInfoScreen.h"

#include "client/game/alliance/store/AllianceStoreHelpPop.h"
#include "client/game/alliance/store/StoreBar.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"

namespace game {

SCREEN(AllianceStoreInfoScreen, "AllianceStoreInfoScreen")

AllianceStoreInfoScreen::AllianceStoreInfoScreen() : GoodsScreen(GoodsItem::Place::Store) { setTitle($("联盟商店")); }

void AllianceStoreInfoScreen::assetsLoaded()
{
    createBlocks("alliance/allianceLoyaltyIcon", AllianceStoreHelpPop::ALLIANCE_STORE_HELP_TYPE_LOYALTY,
                 $("联盟商店物品可以通过联盟忠诚度进行购买。"));
    updateLoyalty();
    for (int i = 0; i < RAllianceShop::recordsLength(); ++i)
        goods_.groups[RAllianceShop::getAt(i).itemType()]; // also those that the alliance has nothing of
    Conn::onReply(Protocol::S_AllianceStore, this, &AllianceStoreInfoScreen::takeStore);
    Conn::send(Protocol::C_AllianceStore, Value());
}

// Reads the balance from RoleData, so a caller must store the new value there first.
void AllianceStoreInfoScreen::updateLoyalty() { bar_->setText($("忠诚度：{0}", Utils::numFormat(RoleData::selfLoyalty))); }

void AllianceStoreInfoScreen::takeStore(const Value& data)
{
    RoleData::selfLoyalty = data["cur_loyalty"].toInt();
    for (const Value& told : data["list"].items()) {
        const int id = told["shop_id"].toInt();
        const Value known = goods_.find(id); // an answer to an earlier visit may come, too: cells keep their goods
        // Goods seen for the first time start from their shop entry. An id without an entry gives
        // null and is skipped, so the rest of the list still gets in.
        if (Value goods = known.isNull() ? StoreGoods::entryOf(id) : known; !goods.isNull()) {
            goods.set("itemCount", told["count"].toInt());
            goods_.add(goods);
        }
    }
    showGroups();
}

} // namespace game
