/*
 * Lists what can be put into the store, with stock and number of marks. Unlike the store's screen
 * it takes its goods from the shop records straight away, and the server's answer just fills in
 * counts and marks. Later the pop-ups report back: updateContribution after stocking,
 * updateItemFavoriteCount after a mark has changed.
 */
#include "client/game/alliance/store/AllianceStoreListScreen.h"

#include <algorithm>

#include "client/game/alliance/store/AllianceStoreHelpPop.h"
#include "client/game/alliance/store/StoreBar.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"

namespace game {

SCREEN(AllianceStoreListScreen, "AllianceStoreListScreen")

AllianceStoreListScreen::AllianceStoreListScreen() : GoodsScreen(GoodsItem::Place::StockingList) { setTitle($("商品列表")); }

void AllianceStoreListScreen::assetsLoaded()
{
    // The hint depends on the player's right to stock: those who have it read about adding goods,
    // the others about marking what they need.
    createBlocks("alliance/allianceContributionIcon", AllianceStoreHelpPop::ALLIANCE_STORE_HELP_TYPE_CONTRIBUTION,
                 $(StoreGoods::mayStock() ? "使用联盟贡献点为联盟商店添加商品，标记物品为你的成员所需要的商品。"
                                          : "收藏你所需要的商品，让联盟高阶成员知道你所需要的商品。"));
    updateContribution();
    for (int i = 0; i < RAllianceShop::recordsLength(); ++i) {
        const Value goods = StoreGoods::entryOf(RAllianceShop::getAt(i).id());
        // Permanent goods are left out, so takeGoods won't find them and skips their ids.
        if (goods["itemType"].toInt() != AllianceStoreItemType::ALLIANCE_STORE_ITEM_TYPE_PERMANENT)
            goods_.add(goods);
    }
    Conn::onReply(Protocol::S_AllianceStoreGoodsList, this, &AllianceStoreListScreen::takeGoods);
    Conn::send(Protocol::C_AllianceStoreGoodsList, Value());
}

void AllianceStoreListScreen::updateContribution()
{
    bar_->setText($("联盟贡献度：{0}", Utils::numFormat(RoleData::legionContribution)));
}

void AllianceStoreListScreen::takeGoods(const Value& data)
{
    // Goods that assetsLoaded didn't add are ignored. A negative count from the server is shown as
    // 0, and the numeric mark becomes a flag.
    for (const Value& told : data["list"].items())
        if (Value goods = goods_.find(told["shop_id"].toInt()); !goods.isNull()) {
            goods.set("itemCount", std::max(0, told["count"].toInt()));
            goods.set("itemFavorite", told["favorite"].toInt());
            goods.set("isFavorite", told["is_favorite"].toInt() != 0);
        }
    showGroups();
}

void AllianceStoreListScreen::updateItemFavoriteCount(Value goods, int count, int op)
{
    goods.set("itemFavorite", count);
    // Any `op` other than 1 counts as the mark being taken back.
    goods.set("isFavorite", op == 1);
    showCounts(goods);
}

} // namespace game
