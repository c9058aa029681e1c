/*
 * Tests the making of units and traps from both ends: what the client offers is put to the local
 * server as an order, and the client's panels are fed server messages and tapped. know() gives a
 * player made from a JSON text, and ask() puts a message to the server for that player and returns
 * the refusal, empty when the message was accepted. receive() plays a server message to the
 * client. taken() hands over what the client has sent since the last call, so tests also call it
 * just to drop what came before.
 */
#include "ServerFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/WallManager.h"
#include "client/game/city/buildingContent/Ammo.h"
#include "client/game/city/buildingContent/BaseAmmoAndWallCell.h"
#include "client/game/city/buildingContent/Wall.h"
#include "client/game/city/buildingContent/cartrap/CarTrapPop.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/queue/JobBar.h"
#include "client/utils/Utils.h"
#include "localserver/rules/Counts.h"
#include "protocol/Troops.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Json.h"

namespace game {
namespace {

Value json(const std::string& text) { return json::read(text).value(); }

class Production : public ServerFixture {
protected:
    static Ref<ArmyItem> item(ArmyItem::Kind kind, int id) { return make<ArmyItem>(kind, id); }
    /// The pop-up of a type, on the stage.
    static void open(const Ref<ArmyItem>& item)
    {
        // Whatever an earlier step left open goes first, or press() and type() could find a button
        // or a field of the old pop-up.
        PopUpManager::removeAllPopUps();
        PopUpManager::addPopUp(make<CarTrapPop>(item));
        run(40);
    }
    static void press(const std::string& label)
    {
        Button* last = nullptr; // above it a tab may say the same
        for (Button* button : all<Button>(*PopUpManager::root()))
            if (button->label() == label)
                last = button;
        tap(last);
    }
    static void type(const char* text)
    {
        const auto fields = all<TextInput>(*PopUpManager::root());
        // A fatal assertion leaves only this helper; the test that called it runs on with the
        // failure noted.
        ASSERT_FALSE(fields.empty());
        fields[0]->setText(text);
        run(40);
    }
};

const char* const kPlain = R"({"builds":{"3":{"id":13,"pos":3,"lv":2},"4":{"id":5,"pos":4,"lv":3}},
    "stock":{"food":1000,"water":900,"wood":800,"iron":700,"money":0},"player":{"diamond":5000}})";
// Two buildings of id 13, two of id 6, and techs, skills and a buff on top: client and server have
// to reckon with them alike, or the amounts and times below differ.
const char* const kRich = R"({"builds":{"3":{"id":13,"pos":3,"lv":9},"5":{"id":13,"pos":5,"lv":4},"4":{"id":5,"pos":4,"lv":12},
        "6":{"id":6,"pos":6,"lv":7},"7":{"id":6,"pos":7,"lv":2}},
    "stock":{"food":900000,"water":900000,"wood":80000,"iron":900000,"money":900},"player":{"diamond":900000},
    "techs":{"2":4,"28":3,"3":5,"4":2,"5":9,"6":4,"26":7,"27":4},"skills":{"5":3,"6":8},"buffs":[14]})";

/// Every type, the most that is offered and one more, over time and at once.
TEST_F(Production, TheServerAllowsWhatIsOfferedAndNoMore)
{
    for (const char* text : {kPlain, kRich})
        for (const auto kind : {ArmyItem::UNIT, ArmyItem::TRAP}) {
            const bool units = kind == ArmyItem::UNIT;
            // The client must know the player before the list is read, because the most it offers
            // and the speed are worked out from its own state.
            know(json(text));
            for (const Value& row : ArmyItem::listOf(kind).items()) {
                const Ref<ArmyItem> type = row.native<ArmyItem>();
                SCOPED_TRACE(std::string(text) + type->name);
                const int most = type->getMaxCount();
                const int seconds = type->getTime(most, type->getSpeedShare());
                // Puts one order and tells whether it was accepted. The player is made anew for
                // it, so the stock spent and the job started by one order can't get in the way of
                // the next.
                const auto order = [&](int head, int number, bool isCheap) {
                    const auto player = know(json(text));
                    const auto gold = player->stock.gold();
                    const std::string refusal = ask(*player, head, Value::object({{"id", type->id}, {"num", number}}));
                    if (isCheap && refusal.empty()) {
                        // The gold that is gone has to be the price of the seconds which the
                        // client reckoned for this number.
                        EXPECT_EQ(gold - player->stock.gold(), ItemUtils::calculateTime(seconds));
                    } else if (refusal.empty()) {
                        EXPECT_EQ(player->jobs.list(units ? server::Job::Troops : server::Job::Traps)[0]["totalTime"].toInt(),
                                  seconds);
                    }
                    return refusal.empty();
                };
                const int slow = units ? Protocol::C_PRODUCE_BULLET : Protocol::C_PRODUCE_TRAP;
                const int fast = units ? Protocol::C_INSTAND_TIME_BULLET : Protocol::C_INSTAND_TIME_TRAP;
                // With nothing to offer, most is 0 and an order for 0 has to be refused; a locked
                // type is refused whatever the number.
                EXPECT_EQ(order(slow, most, false), !type->isLock && most > 0);
                EXPECT_EQ(order(fast, most, true), !type->isLock && most > 0);
                EXPECT_FALSE(order(slow, most + 1, false));
            }
        }
}

TEST_F(Production, CountsFollowTheServer)
{
    BulletManager& army = *managers.bulletManager;
    receive(Protocol::S_SEND_BULLET, R"({"bullet":[{"id":101,"count":1500},{"id":102,"count":0},{"id":201,"count":3}]})");
    EXPECT_EQ(army.getAllBulletNum(), 1503);
    // A message without the list leaves the counts as they were, still 1500 + 0 + 3.
    receive(Protocol::S_SEND_BULLET, "{}");
    EXPECT_EQ(army.getAllBulletNum(), 1503);
    // A list replaces the whole of the old one, so 102 and 201 are gone instead of keeping their
    // counts.
    receive(Protocol::S_SEND_BULLET, R"({"bullet":[{"id":101,"count":4}]})");
    ASSERT_EQ(army.bullets.size(), 1u);
    receive(Protocol::S_SEND_TRAP, R"({"traps":[{"id":1,"count":7},{"id":2,"count":0},{"id":3,"count":5}]})");
    EXPECT_EQ(managers.wallManager->getAllCount(), 12);
    EXPECT_EQ(BulletManager::getBulletTrapIcon(1, 16), "assets/images/bulletIcon/0016.jpg");
    EXPECT_EQ(BulletManager::getBulletTrapIcon(2, 1), "assets/images/trapIcon/0001.jpg");
}

TEST_F(Production, PanelsShowTypesAndTheJobThatRuns)
{
    know(json(kRich));
    taken();
    BuildingInfoScreen::contentHeight = 600;
    const auto plant = App::stage->addNew<Ammo>(nullptr);
    run(200);
    EXPECT_EQ(taken(), Texts{"222 {}"});
    EXPECT_EQ(plant->list->dataProvider()->length(), 16);
    EXPECT_FALSE(reads("Total Bullets:"));
    receive(Protocol::S_SEND_BULLET, R"({"bullet":[{"id":101,"count":1500},{"id":104,"count":99}]})");
    run(40);
    // The total takes in the 99 of the locked type, 1500 + 99, though no cell may show them.
    EXPECT_TRUE(reads("Total Bullets:1,599"));
    EXPECT_TRUE(reads("1.5K"));
    for (const auto* cell : all<BaseAmmoAndWallCell>())
        for (const auto* field : all<TextField>(*cell))
            EXPECT_NE(field->text(), "99") << "a locked type has no count";

    // 100 seconds are left of 200. After one second the bar stands at about 1 minute 39, so the
    // test leaves the last digits open.
    receive(Protocol::S_UPDATE_BULLET_CD, R"({"bulletcd":[{"id":101,"num":5,"eTime":100,"totalTime":200}]})");
    run(1000);
    ASSERT_TRUE(first<JobBar>());
    EXPECT_TRUE(reads("00:01:"));
    receive(Protocol::S_UPDATE_BULLET_CD, R"({"bulletcd":[]})");
    run(500);
    EXPECT_FALSE(first<JobBar>());
    plant->removeFromParent(true);

    receive(Protocol::S_SEND_TRAP, R"({"traps":[{"id":1,"count":1200}]})");
    receive(Protocol::S_UPDATE_TRAP_CD, R"({"trapcd":[{"id":1,"num":5,"eTime":100,"totalTime":200}]})");
    // The wall is opened after its messages came, so it must show what is already held, not just
    // what arrives while it is open.
    App::stage->addNew<Wall>(nullptr);
    run(200);
    EXPECT_TRUE(reads("Total Traps:1,200/" + Utils::numFormat(buildings->getTrapsCapacity())));
    taken();
    tap(first<JobBar>()->find("cancel"));
    EXPECT_EQ(taken(), Texts{R"(217 {"id":1})"});
}

TEST_F(Production, OrdersAreCheckedBeforeTheyGoOut)
{
    know(json(kPlain));
    const int most = item(ArmyItem::UNIT, 101)->getMaxCount(); // 1000 food at 30 each, in a batch that is smaller
    ASSERT_GT(most, 5);
    // With 0 here the check for gold fails in the client, though the player above was given 5000.
    managers.roleManager->setOil(0);
    taken();

    open(item(ArmyItem::UNIT, 101));
    type("0");
    press("train");
    EXPECT_TRUE(reads("创建子弹数量为0"));
    open(item(ArmyItem::UNIT, 101));
    press("Instand Train");
    EXPECT_TRUE(reads("你没有足够的金币，是否购买金币?"));
    press("OK");
    EXPECT_FALSE(PopUpManager::topPopUp()) << "the store would lie below it";
    EXPECT_EQ(navigator->activeScreenID(), "rechargePanel");
    EXPECT_EQ(taken(), Texts{});
    open(item(ArmyItem::UNIT, 101));
    // Too large a number is cut to the most instead of being refused, so 99999 goes out as most.
    type("99999");
    press("train");
    EXPECT_EQ(taken(), Texts{R"(220 {"id":101,"num":)" + std::to_string(most) + "}"});
    EXPECT_FALSE(PopUpManager::topPopUp());

    // A job in the plant stops only another one that takes its time.
    receive(Protocol::S_UPDATE_BULLET_CD, R"({"bulletcd":[{"id":101,"num":5,"eTime":100,"totalTime":200}]})");
    receive(Protocol::S_UPDATE_TRAP_CD, R"({"trapcd":[{"id":1,"num":5,"eTime":100,"totalTime":200}]})");
    managers.roleManager->setOil(100);
    open(item(ArmyItem::UNIT, 101));
    press("train");
    EXPECT_TRUE(reads("已经存在子弹队列"));
    open(item(ArmyItem::UNIT, 101));
    type("1");
    press("Instand Train");
    EXPECT_EQ(taken(), Texts{R"(224 {"id":101,"diamond":"1","num":1})"});
    // For traps a running job stops the order at once as well, unlike the one for units above.
    open(item(ArmyItem::TRAP, 1));
    press("Instand Produce");
    EXPECT_TRUE(reads("已经存在城防队列"));
    EXPECT_EQ(taken(), Texts{});

    // Traps lead straight to the store.
    receive(Protocol::S_UPDATE_TRAP_CD, R"({"trapcd":[]})");
    managers.roleManager->setOil(0);
    open(item(ArmyItem::TRAP, 1));
    press("Instand Produce");
    EXPECT_FALSE(PopUpManager::topPopUp());
    EXPECT_FALSE(navigator->activeScreenID().empty());
    EXPECT_EQ(taken(), Texts{});
}

TEST_F(Production, WhatIsCancelledIsPaidBack)
{
    const auto player = know(json(kPlain));
    const auto iron = player->stock.amount(server::Iron);
    EXPECT_EQ(ask(*player, Protocol::C_PRODUCE_TRAP, json(R"({"id":1,"num":3})")), "");
    // Shows that the order did cost iron; without this the equal amounts at the end would prove
    // nothing.
    EXPECT_LT(player->stock.amount(server::Iron), iron);
    EXPECT_EQ(ask(*player, Protocol::C_CANCLE_TRAP, json(R"({"id":1})")), "");
    EXPECT_EQ(player->stock.amount(server::Iron), iron);
    // The job went with the first cancelling, so a second one is refused and can't pay back twice.
    EXPECT_NE(ask(*player, Protocol::C_CANCLE_TRAP, json(R"({"id":1})")), "");
}

TEST_F(Production, WhatIsGivenUpIsAskedFirstAndOwned)
{
    know(json(kPlain));
    receive(Protocol::S_SEND_TRAP, R"({"traps":[{"id":1,"count":12}]})");
    taken();
    open(item(ArmyItem::TRAP, 1));
    tap(first<TabBar>(*PopUpManager::root())->tab(1));
    const auto fields = all<TextInput>(*PopUpManager::root());
    // More than the 12 there are. The client cuts the number, so 12 goes out once the question is
    // answered with OK.
    fields[1]->setText("500");
    tap(PopUpManager::topPopUp()->asContainer()->find("disband"));
    EXPECT_TRUE(reads("确定destory?"));
    EXPECT_EQ(taken(), Texts{});
    press("OK");
    EXPECT_EQ(taken(), Texts{R"(227 {"id":1,"num":12})"});

    // The server gives up what there is.
    const auto player = know(json(kPlain));
    server::Counts(*player, "traps").add(1, 12);
    // The server doesn't rely on the client's cut: it accepts 500 but takes the 12 it holds, and
    // with 0 left even 1 is refused.
    EXPECT_EQ(ask(*player, Protocol::C_DESTORY_TRAP, json(R"({"id":1,"num":500})")), "");
    EXPECT_EQ(server::Counts(*player, "traps").of(1), 0);
    EXPECT_NE(ask(*player, Protocol::C_DESTORY_TRAP, json(R"({"id":1,"num":1})")), "");

    open(item(ArmyItem::UNIT, 102)); // locked, and there are none
    EXPECT_TRUE(reads("你需要研究"));
    EXPECT_FALSE(PopUpManager::topPopUp()->asContainer()->find("produce"));
}

} // namespace
} // namespace game
