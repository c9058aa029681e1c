/*
 * Shows which members have marked some goods as wanted, and lets the player set or take back his
 * own mark. Opening it builds an empty list, then requests the records, which fill the list or
 * bring up the note for an empty one. Pressing the button just sends a request; the reply updates
 * the counts in the goods list, if that screen is active, and closes the pop-up.
 */
#include "client/game/alliance/store/AllianceStoreCollectPop.h"

#include "client/game/alliance/store/AllianceStoreListScreen.h"
#include "client/game/alliance/store/RecordItem.h"
#include "client/net/Conn.h"
#include "client/utils/Dates.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Alliance.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kHeight = 812, kListY = 284, kBar = 110;

} // namespace

AllianceStoreCollectPop::AllianceStoreCollectPop(Value goods) : GoodsPop(kHeight, std::move(goods), "itemContribution") {}

void AllianceStoreCollectPop::initUI()
{
    GoodsPop::initUI();
    add(createRecordHeader($("名字"), "", $("收藏时间")))->setY(HEAD);
    list_ = addNew<List>();
    list_->setSelectable(false);
    list_->setY(kListY);
    // Leaves 812 - 284 - 110 = 418 for the list and keeps the bottom 110 free for the button.
    list_->resize(WIDTH, kHeight - kListY - kBar);
    list_->setRowContent(
        [](const Value& record) { return make<RecordItem>(record, "", Dates::utcDay(record["time"].toNumber())); });
    emptyNote_ = add(DisplayUtil::createEmptyNote($("无任何成员收藏"), kListY + 160));

    // The label is chosen once, from the mark as it was on opening; that suffices, since a reply
    // to the button closes the pop-up.
    addButton($(goods_["isFavorite"].toFlag() ? "取消收藏" : "收藏"),
              {this,
               [this](Event&) {
                   Conn::send(Protocol::C_AllianceStoreGoodsCollect, Value::object({{"shop_id", goods_["shopId"]}}));
               }},
              DisplayUtil::BUTTON_GREEN, 240)
        ->setName("mark");
    Conn::onReply(Protocol::S_AlliancerRecordList, this, &AllianceStoreCollectPop::takeRecords);
    Conn::onReply(Protocol::S_AllianceStoreGoodsCollect, this, &AllianceStoreCollectPop::takeMark);
    Conn::send(Protocol::C_AlliancerRecordList, Value::object({{"type", "favorite"}, {"shop_id", goods_["shopId"]}}));
}

void AllianceStoreCollectPop::takeRecords(const Value& data)
{
    // The record screen uses the same reply for its own types, so others must not overwrite this
    // list.
    if (data["type"].toText() != "favorite")
        return;
    list_->setDataProvider(data["list"]);
    emptyNote_->setVisible(data["list"].empty());
}

void AllianceStoreCollectPop::takeMark(const Value& data)
{
    if (!isAbout(data))
        return;
    if (auto* list = GoodsScreen::active<AllianceStoreListScreen>())
        list->updateItemFavoriteCount(goods_, data["count"].toInt(), data["op"].toInt());
    closePop();
}

} // namespace game
