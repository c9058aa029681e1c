/*
 * Drives the screens of the alliance store with hand-written server messages and checks the texts,
 * buttons and requests that follow. Opening a screen sends a request, a list message fills it, and
 * later pushes change single counts. The purchase pop-up depends on the same stock and on the
 * player's loyalty, while the rank decides whether goods open a purchase or the favourites. Most
 * steps run the loop for a moment after a message, so that the screen has caught up before it is
 * read.
 */
#include "TownFixture.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/FoldRow.h"
#include "client/baseUI/GameSlider.h"
#include "client/game/alliance/store/AllianceStoreBuyPop.h"
#include "client/game/alliance/store/AllianceStoreCollectPop.h"
#include "client/game/alliance/store/AllianceStoreInfoScreen.h"
#include "client/game/alliance/store/AllianceStoreListScreen.h"
#include "client/game/alliance/store/AllianceStoreRecordScreen.h"
#include "client/gameData/RoleData.h"
#include "protocol/Alliance.h"
#include "protocol/Login.h"

namespace game {
namespace {

// Values for RoleData::allianceRight. In the list of goods the first may buy and the second may
// only mark favourites.
constexpr int kLeader = 5, kNewcomer = 1;

class AllianceStore : public TownFixture {
protected:
    // The rank is set before the screen is made, so it already holds while the screen is built.
    // What the screen asks for on opening stays in taken() for the test to check.
    template <class Screen> void open(int rank = kLeader)
    {
        RoleData::allianceRight = rank;
        managers.navManager->showScreen(screen<Screen>());
        settle();
    }
    // Gives the first button of that name, or null. Some tests want the null, as proof that goods
    // were not listed.
    Button* named(const std::string& name)
    {
        for (Button* each : all<Button>())
            if (each->name() == name)
                return each;
        return nullptr;
    }
    // Delivers a pushed change of one count, the message that may come at any time and without a
    // request.
    void push(const std::string& body)
    {
        receive(Protocol::S_MESSANGE_BALL, body.c_str());
        run(100);
    }
};

TEST_F(AllianceStore, ShowsWhatTheServerTellsAndFollowsItsCounts)
{
    open<AllianceStoreInfoScreen>();
    EXPECT_EQ(taken().back(), "2547 null");
    push(R"({"shop_id":7,"count":8})"); // too early
    // The same answer twice must replace the rows and not add to them, so there are two after each
    // round.
    for (int again = 0; again < 2; ++again) {
        receive(Protocol::S_AllianceStore, R"({"cur_loyalty":900,"list":[]})");
        run(100);
        EXPECT_EQ(all<FoldRow>().size(), 2u);
    }
    receive(Protocol::S_AllianceStore, R"({"cur_loyalty":900,"list":[{"shop_id":7,"count":0},{"shop_id":999,"count":4}]})");
    run(100);
    EXPECT_EQ(all<FoldRow>().size(), 2u);
    EXPECT_TRUE(reads("拥有：0"));
    EXPECT_TRUE(reads("目前没有任何其他物品，请从商品列表添加你需要的物品。")); // no basic goods

    // The first push names no goods and the second names goods without a row, so neither may touch
    // the 0 shown for goods 7.
    push(R"({"count":5})");
    push(R"({"shop_id":8,"count":5})"); // not listed
    EXPECT_FALSE(reads("拥有：5"));
    push(R"({"shop_id":7,"count":5})");
    EXPECT_TRUE(reads("拥有：5"));
    receive(Protocol::S_AllianceStore, R"({"cur_loyalty":900,"list":[{"shop_id":7,"count":6}]})"); // to a visit before
    // The row must still follow pushes after that late answer.
    push(R"({"shop_id":7,"count":7})");
    EXPECT_TRUE(reads("拥有：7"));
}

TEST_F(AllianceStore, BuyingNeedsStockAndLoyalty)
{
    open<AllianceStoreInfoScreen>();
    // Two pieces cost 2000, so a loyalty of 2000 is just enough and 1999 is one short. Empty
    // stock, a number of 0 and a negative stock each forbid the purchase, however much loyalty
    // there is.
    const struct {
        int stock, loyalty, number;
        bool allowed;
    } cases[] = {{0, 9000, 1, false}, {3, 2000, 2, true}, {3, 1999, 2, false}, {3, 9000, 0, false}, {-1, 9000, 1, false}};
    for (const auto& c : cases) {
        RoleData::selfLoyalty = c.loyalty;
        Value goods = StoreGoods::entryOf(7); // for 1000
        goods.set("itemCount", c.stock);
        const auto pop = make<AllianceStoreBuyPop>(goods, AllianceStoreBuyPop::ITEM_BUY);
        PopUpManager::addPopUp(pop);
        run(100);
        first<GameSlider>(*pop)->setValue(c.number);
        EXPECT_EQ(named("act")->enabled(), c.allowed) << c.stock << " " << c.loyalty << " " << c.number;
        pop->closePop();
    }

    receive(Protocol::S_AllianceStore, R"({"cur_loyalty":2000,"list":[{"shop_id":7,"count":2}]})");
    run(100);
    tap(named("goods7"));
    first<GameSlider>()->setValue(2);
    // The open pop-up follows the stock as well: with 2 chosen, a stock of 1 disables the button
    // and a stock of 2 enables it again.
    push(R"({"shop_id":7,"count":1})");
    EXPECT_FALSE(named("act")->enabled());
    push(R"({"shop_id":7,"count":2})");
    // Drops the earlier requests, so that the purchase is the only one left to compare.
    taken();
    tap(named("act"));
    EXPECT_EQ(taken(), Texts{R"(2551 {"shop_id":7,"num":2})"});
    receive(Protocol::S_AllianceStoreBuy, R"({"loyalty":0})");
    run(100);
    EXPECT_FALSE(first<AllianceStoreBuyPop>());
    EXPECT_TRUE(reads("忠诚度：0"));
    EXPECT_TRUE(reads("拥有：2")); // until the server tells the count
}

TEST_F(AllianceStore, TheRankDecidesWhatATapOnGoodsOpens)
{
    for (const int rank : {kLeader, kNewcomer}) {
        open<AllianceStoreListScreen>(rank);
        EXPECT_EQ(taken().back(), "2545 null");
        // Goods 1 are in the message but must get no button, and the negative count of goods 7
        // must not be shown.
        receive(Protocol::S_AllianceStoreGoodsList,
                R"({"list":[{"shop_id":1,"count":9},{"shop_id":7,"count":-3,"favorite":4,"is_favorite":1}]})");
        run(100);
        EXPECT_FALSE(named("goods1"));
        EXPECT_FALSE(reads("拥有：-3"));
        tap(named("goods7"));
        run(100);
        EXPECT_EQ(first<AllianceStoreBuyPop>() != nullptr, rank == kLeader);
        EXPECT_EQ(first<AllianceStoreCollectPop>() != nullptr, rank == kNewcomer);
        if (rank == kLeader) {
            // News about goods 8 must leave the pop-up for goods 7 open; the answer for goods 7
            // closes it.
            receive(Protocol::S_AllianceStoreAdded, R"({"shop_id":8,"contribution":5})");
            EXPECT_TRUE(first<AllianceStoreBuyPop>());
            receive(Protocol::S_AllianceStoreAdded, R"({"shop_id":7,"contribution":70})");
            run(100);
            EXPECT_FALSE(first<AllianceStoreBuyPop>());
            EXPECT_TRUE(reads("联盟贡献度：70"));
            // Takes the screens down, so that the newcomer's round starts with a list screen of
            // its own.
            managers.navManager->destoryNav();
            settle();
            continue;
        }
        EXPECT_EQ(taken(), Texts{R"(2553 {"type":"favorite","shop_id":7})"});
        receive(Protocol::S_AlliancerRecordList, R"({"type":"favorite","list":[]})");
        run(100);
        EXPECT_TRUE(reads("无任何成员收藏"));
        tap("取消收藏");
        // An op of 0 means the mark was taken back. The button goes from the 4 of the list to the
        // 3 told here, and a tap on it then offers to mark the goods again.
        receive(Protocol::S_AllianceStoreGoodsCollect, R"({"shop_id":7,"count":3,"op":0})");
        run(100);
        EXPECT_EQ(named("favorite7")->label(), "3");
        tap(named("favorite7"));
        run(100);
        EXPECT_TRUE(button("收藏", *App::stage));
    }
}

TEST_F(AllianceStore, EachKindOfRecordsIsAskedForOnce)
{
    open<AllianceStoreRecordScreen>();
    EXPECT_EQ(taken().back(), R"(2553 {"type":"contribution"})");
    // While the contributions are still awaited, a tap on another kind must not send a second
    // request.
    tap("购买历史"); // not before the answer
    EXPECT_EQ(taken(), Texts{});
    receive(Protocol::S_AlliancerRecordList,
            R"({"type":"contribution","list":[{"legionright":5,"icon":1,"name":"Ann","contribution":1234}]})");
    run(100);
    EXPECT_TRUE(reads("1,234"));
    for (int i = 0; i < 2; ++i) { // what was empty is asked for again
        tap("购买历史");
        EXPECT_EQ(taken(), Texts{R"(2553 {"type":"buy_item"})"});
        receive(Protocol::S_AlliancerRecordList, R"({"type":"buy_item","list":[]})");
        run(100);
        EXPECT_TRUE(reads("无任何成员购买历史"));
        tap("贡献排行");
        // The contributions had an entry, so they come back from what was kept, without a request.
        EXPECT_EQ(taken(), Texts{});
        EXPECT_TRUE(reads("Ann"));
    }
}

} // namespace
} // namespace game
