/*
 * Drives the bag, the store, chest rewards, renaming and one stretch of the guide through the real
 * screens, with the test playing the server. A test fills the item manager with counts, opens the
 * item window and taps. It then compares the requests the client sent, each a protocol number
 * followed by JSON, with the expected text. Server answers are fed in through receive(), and the
 * screens must follow them. Reading the sent requests also empties them, so a bare call to taken()
 * marks the point from which a test starts to count.
 */
#include "TownFixture.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/baseUI/PriceButton.h"
#include "client/core/ScreenClass.h"
#include "client/game/item/BoxDetailPop.h"
#include "client/game/item/ItemDetail.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemScreen.h"
#include "client/game/item/ItemType.h"
#include "client/game/item/SingleItem.h"
#include "client/game/item/StuffDetail.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/window/screens/RenameScreen.h"
#include "client/gameData/RoleData.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Map.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TabBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Json.h"

namespace game {
namespace {

constexpr int kFood = 1201, kRename = 1017, kBaseRename = 1018, kPortrait = 1019, kChest = 1501, kVip = 1001;

class Items : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        items = managers.itemManager;
        managers.roleManager->setOil(1000);
    }
    void TearDown() override
    {
        // The reference is let go before the base class tears down, so that the test holds no
        // manager while the rest goes.
        items = nullptr;
        TownFixture::TearDown();
    }
    void own(const char* counts) { items->initHaveItems(*json::read(counts)); }
    // Takes pairs of id and new count. The count replaces the old one and is not added to it: 1201
    // owned twice and sent as 5 reads "own:5". The run afterwards gives the screen time to follow.
    void change(const std::string& pairs)
    {
        receive(Protocol::S_PLAYER_ITEMS, R"({"updateItem":)" + pairs + "}");
        run(100);
    }
    // Kinds count from 1 and tabs from 0, hence the subtraction. The requests sent while opening
    // are thrown away, so a test sees only what its own taps send.
    void openBag(int kind)
    {
        items->openItemWindow();
        settle();
        tap("My Items");
        all<TabBar>()[1]->setSelectedIndex(kind - 1);
        settle();
        taken();
    }
    static Value rows() { return first<List>(*first<ItemScreen>())->dataProvider()->rows(); }
    static Texts shownIds()
    {
        Texts ids;
        for (const Value& row : rows().items())
            ids.push_back(row["id"].toText());
        return ids;
    }
    // Null until a screen with the name field is shown, so the rename screen has to be open before
    // this is used.
    static TextInput* input() { return dynamic_cast<TextInput*>(App::stage->find("player_name")); }

    Ref<ItemManager> items;
};

TEST_F(Items, TheBagFollowsWhatIsUsedAndGot)
{
    own(R"({"1201":2,"1202":1,"1501":1})");
    openBag(ItemType::Resources);
    ASSERT_EQ(shownIds(), (Texts{"1201", "1202"}));
    // One message with five cases: 1203 is new and appears, 1202 falls to zero and leaves, 1201
    // rises to 5, 1102 belongs to another tab, and the unknown id 999999 adds no row.
    change("[[1203,4],[1202,0],[1201,5],[1102,3],[999999,1]]"); // speed-ups stand elsewhere
    EXPECT_EQ(shownIds(), (Texts{"1201", "1203"}));
    EXPECT_TRUE(reads("own:5"));

    tap(first<SingleItem>()->itemBtn); // of several, one chooses how many
    settle();
    // The slider starts at the whole stock of 5 and can't go below 1, so setting 0 gives 1. The 3
    // set next is the "num" of the request.
    EXPECT_EQ(first<GameSlider>()->value(), 5);
    first<GameSlider>()->setValue(0);
    EXPECT_EQ(first<GameSlider>()->value(), 1);
    first<GameSlider>()->setValue(3);
    tap(button("Use", *PopUpManager::topPopUp()->asContainer()));
    EXPECT_EQ(taken(), Texts{R"(211 {"id":1201,"num":3,"param":null,"removeloading":1})"});
    EXPECT_FALSE(first<GameSlider>());

    change("[[1203,0],[1201,0]]");
    EXPECT_TRUE(rows().empty());
    EXPECT_TRUE(reads("No Items"));
    all<TabBar>()[1]->setSelectedIndex(ItemType::Battle - 1);
    settle();
    EXPECT_TRUE(reads("No Items"));
}

TEST_F(Items, TheStoreSellsIntoTheBagAndUsesWhatIsThere)
{
    // The required level is raised before the window opens, because the row is built with it: the
    // button is disabled and the reason is shown.
    setCell("item", kVip, "uselevel", 90);
    own(R"({"1002":1})");
    items->openItemWindow();
    settle();
    taken();
    // Looks a row up by item id, not by position, and gives null when the store has no such item.
    const auto row = [](int id) -> SingleItem* {
        for (const Value& each : rows().items())
            if (each["id"].toInt() == id)
                return dynamic_cast<SingleItem*>(first<List>(*first<ItemScreen>())->contentOf(each));
        return nullptr;
    };
    EXPECT_FALSE(row(kVip)->itemBtn->enabled());
    EXPECT_TRUE(reads("会议室等级达到90级别才能使用"));

    SingleItem* const day = row(1002);
    const int price = RItem::get(1002).costNum();
    // One coin short brings the offer to buy more, and exactly the price is enough. Since the next
    // taken() holds a single purchase, the refused tap has sent nothing.
    managers.roleManager->setOil(price - 1);
    tap(day->itemBtn);
    EXPECT_EQ(alert(), "你没有足够的金币，是否购买金币?");
    PopUpManager::removeAllPopUps();
    managers.roleManager->setOil(price);
    tap(day->itemBtn);
    EXPECT_EQ(taken(), Texts{R"(209 {"id":1002,"num":1,"useNow":0,"param":null,"removeloading":1})"});
    // No answer to the purchase has arrived, so the count is still the 1 owned from the start, and
    // this second button of the row uses that one.
    tap(button("own:1\nUse", *day));
    EXPECT_EQ(taken(), Texts{R"(211 {"id":1002,"num":1,"param":null,"removeloading":1})"});
    change("[[1002,0]]");
    ASSERT_TRUE(button("own:0", *day));
    EXPECT_FALSE(button("own:0", *day)->enabled());
}

TEST_F(Items, WhatWouldDoNothingIsNotOffered)
{
    constexpr int kDrink = 1042;
    RoleData::health = RoleData::maxHealth = 100;
    own(R"({"1042":2})");
    openBag(RItem::get(kDrink).itemType());
    EXPECT_FALSE(first<SingleItem>()->itemBtn->enabled());
    EXPECT_TRUE(reads("Your stamina is full."));
    // Calling the manager directly skips the disabled button. The manager has to refuse by itself,
    // with the same reason and without a request.
    items->UseItem(rows()[0]); // from wherever it is still offered
    EXPECT_EQ(alert(), "Your stamina is full.");
    EXPECT_TRUE(taken().empty());
    PopUpManager::removeAllPopUps();
    // One drink is left on purpose: at zero the row would leave the bag and there would be no
    // button to check.
    RoleData::health = 60;
    change("[[1042,1]]");
    EXPECT_TRUE(first<SingleItem>()->itemBtn->enabled());

    // whyUseless() gives the reason as text, and an empty text means that the item can be used.
    // Teleport is the counterexample below: free at first, refused once a march is under way.
    for (const int effect : {ItemEffectType::RESET_SKILL_POINTS, ItemEffectType::ALLIANCE_QUEST_REFRESH,
                             ItemEffectType::VIP_QUEST_REFRESH, ItemEffectType::ADD_EQUIP_BAG_GRIDS}) {
        managers.equipManager->equipStoreMaxSize = 80;
        EXPECT_NE(items->whyUseless(effect), "") << effect;
    }
    EXPECT_EQ(items->whyUseless(ItemEffectType::TELEPORT), "");
    // The march in the message belongs to "me", so the player must bear that name before it
    // arrives to have troops away from home.
    RoleData::userName = "me";
    receive(Protocol::S_TROOP_MOVE, R"({"uid":"m1","username":"me","state":3,"remain_time":60,"total_time":90,
        "path":{"fx":1,"fy":2,"tx":3,"ty":4},"ammo":[{"id":101,"count":4}]})");
    EXPECT_EQ(items->whyUseless(ItemEffectType::TELEPORT), "Your base can only move when all your troops are home.");
}

TEST_F(Items, EachOpenedBoxShowsItsOwnContents)
{
    own(R"({"1501":1,"1502":3})");
    // Both chests fall to zero in one message, which gives one window for each id and not for each
    // chest: the three of 1502 share a window that names their number.
    change("[[1501,0],[1502,0]]");
    settle();
    auto pops = all<BoxDetailPop>();
    ASSERT_EQ(pops.size(), 2u);
    EXPECT_EQ(all<ItemDetail>(*pops[0]).size(), 3u);
    EXPECT_EQ(all<ItemDetail>(*pops[1]).size(), 4u);
    EXPECT_TRUE(reads("You opened 3. Each of them held:"));
    PopUpManager::removeAllPopUps();

    // The unknown id 99999 is left out, so only one of the two entries is shown, the one of
    // quality 3.
    receive(Protocol::S_UPDATE_STUFF,
            R"({"boxId":0,"add":[{"id":2,"quality":3,"count":12},{"id":99999,"quality":1,"count":1}]})");
    settle();
    EXPECT_EQ(all<StuffDetail>().size(), 1u);
    EXPECT_TRUE(reads("Recycle Success!"));
    EXPECT_TRUE(reads("Lv.3"));
}

// Typing is filtered and checked on the spot, and only a name that passes is sent to the server
// after a pause. The confirm button appears when the server accepts exactly the text now in the
// field.
TEST_F(Items, ANameIsTestedHereThenByTheServerOnceForEachPause)
{
    own(R"({"1017":1,"1018":1})");
    openBag(ItemType::Special);
    const auto use = [this](int id) {
        items->UseItem(RItem::get(id).getData(), {}, screen<ItemScreen>());
        settle();
    };
    use(kRename);
    EXPECT_TRUE(taken().empty());
    const auto type = [](const char* text) { input()->typed(text); };
    const auto accepts = [] { return App::stage->find("ok") && App::stage->find("ok")->visible(); };

    input()->setFocus();
    // The exclamation mark is dropped while typing. The two letters left are too short, so even
    // after the pause no request goes out.
    type("A!b");
    EXPECT_EQ(input()->text(), "Ab");
    run(600);
    EXPECT_TRUE(reads("Invalid length"));
    EXPECT_TRUE(taken().empty());
    RoleData::roleName = "Abc";
    type("c");
    EXPECT_TRUE(reads("This is the name already."));
    run(400);
    type("d");
    // At 400 ms after the last letter nothing is sent, at 600 ms the request is out. The pause
    // therefore lies between the two, and these steps must stay on either side of it.
    run(400);
    EXPECT_TRUE(taken().empty());
    run(200);
    EXPECT_EQ(taken(), Texts{R"(331 {"role":"Abcd"})"});
    receive(Protocol::S_CHANGE_PLAYER_NAME, R"({"flag":1,"name":"Abc"})"); // of an earlier text
    EXPECT_FALSE(accepts());
    receive(Protocol::S_CHANGE_PLAYER_NAME, R"({"flag":-2,"name":"Abcd"})");
    EXPECT_TRUE(reads("Contain special characters"));
    receive(Protocol::S_CHANGE_PLAYER_NAME, R"({"flag":1,"name":"Abcd"})");
    EXPECT_TRUE(accepts());
    // A further letter withdraws the approval at once, for it was given to "Abcd" and not to
    // "Abcde".
    type("e");
    EXPECT_FALSE(accepts());
    run(600);
    receive(Protocol::S_CHANGE_PLAYER_NAME, R"({"flag":1,"name":"Abcde"})");
    // Drops the check of "Abcde", so that the next comparison sees only the use of the item.
    taken();
    tap(App::stage->find("ok"));
    EXPECT_EQ(taken(), Texts{R"(211 {"id":1017,"num":1,"param":"Abcde","removeloading":1})"});
    // A failure leaves the rename screen open for another try. Only the success that follows leads
    // back to the items.
    receive(Protocol::S_CHANGE_PLAYER_NAME_SUCCESS, R"({"flag":0,"name":"Abcde"})");
    EXPECT_EQ(alert(), "玩家姓名修改失败");
    PopUpManager::removeAllPopUps();
    EXPECT_EQ(navigator->activeScreenID(), screen<RenameScreen>().NAME);
    receive(Protocol::S_CHANGE_PLAYER_NAME_SUCCESS, R"({"flag":1,"name":"Abcde"})");
    EXPECT_EQ(alert(), "玩家姓名修改成功");
    PopUpManager::removeAllPopUps();
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<ItemScreen>().NAME);

    use(kBaseRename);
    taken();
    input()->setFocus();
    type("Home 1"); // no spaces
    run(600);
    EXPECT_EQ(taken(), Texts{R"(141 {"name":"Home1"})"});
}

// The first step ends when the item window opens. The second waits through tabs without a chest
// and ends when the chest tab is shown.
TEST_F(Items, TheGuideLeadsToTheFirstChest)
{
    own(R"({"1501":1})");
    GuideManager& guide = GuideManager::getInstance();
    guide.setInGuide(true);
    guide.show(GuideStep::ITEMS);
    items->openItemWindow();
    settle();
    EXPECT_FALSE(guide.isAt(GuideStep::ITEMS));
    guide.show(GuideStep::TREASURES);
    tap("My Items");
    run(500); // no button to point at yet
    EXPECT_TRUE(guide.isAt(GuideStep::TREASURES));
    all<TabBar>()[1]->setSelectedIndex(ItemType::Chest - 1);
    settle();
    EXPECT_FALSE(guide.isAt(GuideStep::TREASURES));
    // The guide is a single shared instance, so it is ended here and not left running after the
    // test.
    guide.over();
}

} // namespace
} // namespace game
