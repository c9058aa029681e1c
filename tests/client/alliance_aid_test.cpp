/*
 * Checks what alliance members do for each other: help requests, gifts, resources and the member
 * list of the network centre. Most tests run the client alone, with receive playing the server's
 * messages, tap the player's hand, and taken returning the requests sent since it was last called.
 * The AidLoad test is plain arithmetic on the limits of a transport. The AidRules test sets the
 * client beside a local server to see that both draw that limit at the same amount.
 */
#include "ServerFixture.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/game/alliance/gift/GiftItem.h"
#include "client/game/alliance/help/HelpItem.h"
#include "client/game/city/buildingContent/AidLoad.h"
#include "client/game/city/buildingContent/AllianceResourceHelp.h"
#include "client/game/city/buildingContent/NetworkListItem.h"
#include "client/game/city/buildingContent/ResourceSliderItem.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"
#include "protocol/City.h"
#include "protocol/Login.h"
#include "protocol/Map.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Json.h"

namespace game {

class BuildingInfoScreen;
class GiftScreen;

namespace {

class AllianceAid : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // The name "me" is what tells the player's own entries from those of others in the lists
        // below.
        receive(Protocol::S_PLAYER_DATA, R"({"username":"me","role":"Me","legion":"7","legionright":3})");
    }
    template <class Screen> void open(Value properties = {})
    {
        managers.navManager->showScreen(screen<Screen>(), {}, std::move(properties));
        settle();
    }
};

class AidRules : public ServerFixture {};

// Help.

TEST_F(AllianceAid, RequestsFollowTheAnswersAndOwnOnesAskNobodyHere)
{
    receive(Protocol::S_ALLIANCE_HELP_LIST, R"({"list":[
        {"id":4,"type":1,"bid":6,"lv":3,"count":1,"max":5,"role":"Ann","username":"ann","right":4},
        {"id":2,"type":2,"lv":7,"count":0,"max":5,"role":"Me","username":"me","right":3}]})");
    managers.allianceManager->openHelpScreen();
    settle();
    EXPECT_EQ(all<HelpItem>().size(), 2u);
    EXPECT_TRUE(reads("1/5"));
    Button* helpAll = button("Help All", *App::stage);
    EXPECT_TRUE(helpAll->enabled());
    // Drops the requests sent by opening the screen, so that only those of the taps are compared.
    taken();
    tap("Help"); // there is one such button: nobody helps himself
    tap("Help"); // and one request, until it is refused
    EXPECT_EQ(taken(), Texts{R"(253 {"id":4,"type":1,"username":"ann"})"});
    // The refusal ends the wait for an answer, and the button can be used again.
    receive(Protocol::SYS_SEND_ERROR_MSG_TIP, R"({"key":"not_possible"})");
    EXPECT_TRUE(button("Help", *App::stage)->enabled());
    PopUpManager::removeAllPopUps();

    // Entries are matched by type and username together. The update for x fits none and must not
    // add a row, so Bo's makes it three.
    receive(Protocol::S_ALLIANCE_HELP_LIST,
            R"({"list_update":[{"type":1,"username":"ann","count":2},{"type":9,"username":"x","count":4}],
        "list_add":[{"id":"q","type":9,"count":0,"max":5,"role":"Bo","username":"bo","right":1}]})");
    run(100);
    EXPECT_TRUE(reads("2/5"));
    EXPECT_EQ(all<HelpItem>().size(), 3u);

    // Removes Ann's and Bo's requests. The player's own still counts as an entry, so the hint for
    // an empty list has to wait until that is gone too.
    receive(Protocol::S_ALLIANCE_HELP_LIST, R"({"list_del":[{"type":1,"username":"ann"},{"type":9,"username":"bo"}]})");
    run(100);
    EXPECT_EQ(all<HelpItem>().size(), 1u);
    EXPECT_FALSE(helpAll->enabled()) << "only the player's own is left";
    EXPECT_FALSE(reads("目前没有需要帮助的联盟成员...."));
    receive(Protocol::S_ALLIANCE_HELP_LIST, R"({"list_del":[{"type":2,"username":"me"}]})");
    EXPECT_TRUE(reads("目前没有需要帮助的联盟成员...."));
}

TEST_F(AllianceAid, HelpingAllClosesTheScreen)
{
    receive(Protocol::S_ALLIANCE_HELP_LIST, R"({"list":[{"id":4,"type":9,"count":1,"max":5,"username":"ann"}]})");
    managers.allianceManager->openHelpScreen();
    settle();
    taken();
    tap("Help All");
    settle();
    // A single request without content stands for the whole list, and the screen closes without
    // waiting for an answer.
    EXPECT_EQ(taken(), Texts{"257 {}"});
    EXPECT_FALSE(navigator->activeScreen());
}

// Gifts.

TEST_F(AllianceAid, GiftsCountDownAndCanBeOpenedUntilTheyExpire)
{
    const std::string tip = "在商店中购买道具";
    open<GiftScreen>();
    EXPECT_EQ(taken().back(), R"(570 {"removeloading":1})");
    receive(Protocol::S_ALLIANCE_GIFT_LIST, R"({"del":"of an ally","glv":3,"gexp":20})"); // is quicker than the list
    // Three states at once: one that lasts 3661 seconds, one that ends after 4, and one that has
    // already expired. The different amounts tell them apart on the screen.
    receive(Protocol::S_ALLIANCE_GIFT_LIST, R"({"glv":3,"gexp":20,"list":[
        {"uid":"a","status":1,"time":3661,"gift":{"gid":1,"item":[{"id":1201,"num":2}]}},
        {"uid":"b","status":1,"time":4,"gift":{"gid":2,"item":[{"id":1101,"num":7}]}},
        {"uid":"c","status":3,"time":0,"gift":{"gid":3,"item":[{"id":1102,"num":9}]}}]})");
    run(1000);
    // 3661 seconds are 01:01:01. The last digit is left out, as it depends on how far the
    // countdown has got.
    EXPECT_TRUE(reads("01:01:0"));
    EXPECT_FALSE(reads(" x7") || reads(" x9"));
    // Six seconds have passed in all, more than the four of the second gift.
    run(5000);
    EXPECT_TRUE(reads(" x7")) << "what the player has missed";
    EXPECT_FALSE(reads(" x9")) << "it had expired before";

    taken();
    tap("打开");
    EXPECT_EQ(taken(), Texts{R"(5700 {"uid":"a","removeloading":1})"});
    EXPECT_FALSE(reads(" x2")) << "only the server's answer opens it";
    // The name in "del" is the gift just opened, and the same message brings the new level.
    receive(Protocol::S_ALLIANCE_GIFT_LIST, R"({"del":"a","glv":4,"gexp":1})");
    EXPECT_TRUE(reads(" x2"));
    // The experience is that of level 3, which applied when the gift was opened, although the
    // answer has already raised the level to 4.
    EXPECT_TRUE(reads("联盟礼物经验: " + RAllianceGift::get(1).column("exp_3").toText()));
    EXPECT_TRUE(reads("Level 4") && reads("Level 5"));
    EXPECT_FALSE(button("打开", *App::stage));

    EXPECT_FALSE(reads(tip));
    // The unknown "d" must do no harm. With the last gift gone, the tip appears.
    receive(Protocol::S_ALLIANCE_GIFT_LIST, R"({"clear":["a","b","c","d"]})");
    run(100);
    EXPECT_TRUE(all<GiftItem>().empty());
    EXPECT_TRUE(reads(tip));
}

TEST_F(AllianceAid, TheHighestGiftLevelIsItsOwnNext)
{
    open<GiftScreen>();
    // The server then reports one level more than the table has. The screen has to stay at the
    // highest row, for the level as well as for the experience needed.
    const int highest = managers.allianceManager->maxGiftLv();
    receive(Protocol::S_ALLIANCE_GIFT_LIST,
            R"({"list":[{"uid":"a","status":2,"gift":{"gid":1,"item":[]}}],"gexp":5,"glv":)" + std::to_string(highest + 1) + "}");
    run(100);
    EXPECT_TRUE(reads("Level " + std::to_string(highest)));
    EXPECT_FALSE(reads("Level " + std::to_string(highest + 1)));
    EXPECT_TRUE(reads("5/" + Utils::numFormat(RAllianceGiftLevel::get(highest).LevelExp())));
    EXPECT_FALSE(reads("联盟礼物经验")) << "that level has none";
}

// Resources.

TEST(AidLoad, OtherResourcesMakeRoomWithoutLosingAnything)
{
    struct Case {
        AidLoad::Amounts amounts;
        std::size_t chosen;
        AidLoad::Amounts result;
    };
    AidLoad load;
    load.resWeight = 400;
    load.taxRate = 0.2;
    // The cap is what may be sent so that the full weight arrives after tax: 400 / (1 - 0.2) =
    // 500.
    EXPECT_EQ(load.cap(), 500);
    // The chosen amount stays and the others share what is left of 500 in proportion. With 200
    // chosen, 300 are left for 300 + 100, giving 225 and 75. With 101 chosen, four times 133 must
    // fit into 399; each share is 99.75, so they become 100, 100, 100 and 99, and nothing is lost
    // by rounding. Amounts below the cap stay as they are.
    const Case cases[] = {
        {{500, 0, 0, 0, 0}, 0, {500, 0, 0, 0, 0}},        {{100, 100, 0, 0, 0}, 0, {100, 100, 0, 0, 0}},
        {{200, 300, 100, 0, 0}, 0, {200, 225, 75, 0, 0}}, {{101, 133, 133, 133, 133}, 0, {101, 100, 100, 100, 99}},
        {{500, 300, 100, 50, 1}, 0, {500, 0, 0, 0, 0}},   {{0, 500, 0, 0, 499}, 4, {0, 1, 0, 0, 499}},
    };
    for (const Case& c : cases) {
        AidLoad::Amounts amounts = c.amounts;
        load.makeRoom(amounts, c.chosen);
        EXPECT_EQ(amounts, c.result) << "chosen " << c.amounts[c.chosen];
    }
    // A full tax would make this 400 / 0, so it needs a result of its own.
    load.taxRate = 1;
    EXPECT_EQ(load.cap(), 0) << "nothing would arrive";
}

TEST_F(AllianceAid, ResourcesGoToAMemberWithinStockAndLoad)
{
    // The column belongs to level 5 of building 12, added next: a weight of 400 and a tax of 0.2,
    // so at most 500 can be sent.
    setCell("buildingsReward", 12, "effect_5", "0;400;0.2");
    buildings->addOrUpdateBuilding(BuildingManager::formatBuildingData(json::read(R"({"id":12,"pos":6,"lv":5})").value()));
    buildings->getBuildingData(6)->isBuilding = true;
    // Wood is short and iron is missing, so that the stock sets the limit in these two rows; the
    // others have more than the load allows.
    receive(Protocol::S_BUILD_DATA, R"({"food":9000,"water":9000,"wood":300,"iron":0,"money":9000})");
    open<AllianceResourceHelp>(Value::object({{"data", Value::object({{"username", "ann"}})}}));
    EXPECT_EQ(taken().back(), R"(295 {"username":"ann"})");
    Button* send = button("Help", *App::stage);
    EXPECT_FALSE(send->enabled());
    receive(Protocol::S_REQ_MARCH_TIME, R"({"username":"ann","time":61.2})");
    // The time is rounded up: 61.2 seconds show as 62.
    EXPECT_TRUE(reads("00:01:02"));

    const auto fields = all<TextInput>();
    const auto write = [&](std::size_t row, const char* text) { fields[row]->setText(text); };
    // More than 32 bits can hold, to show that a long entry is cut to the stock and doesn't
    // overflow.
    write(2, "9999999999999");
    EXPECT_EQ(fields[2]->text(), "300") << "that is all there is";
    write(3, "5");
    EXPECT_EQ(fields[3]->text(), "0");
    // Of 300 wood, 240 arrive after a fifth is taken.
    EXPECT_TRUE(reads("240/400"));
    // 350 of 500 leave room for 150, so the wood is cut. All 500 then bring 400 to the ally and
    // cost 100 in tax.
    write(0, "350");
    EXPECT_EQ(fields[2]->text(), "150") << "wood makes room";
    EXPECT_TRUE(reads("400/400") && reads("100") && reads("20%"));

    tap(send);
    settle();
    // The request has another order than the fields: wood is row 2 on the screen but index 3 in
    // "res".
    EXPECT_EQ(taken(), Texts{R"(258 {"username":"ann","res":[350,0,0,150,0]})"});
    EXPECT_FALSE(navigator->activeScreen());
}

/// The most that can be chosen at each level, and one more.
TEST_F(AidRules, TheServerSendsWhatIsOfferedAndNoMore)
{
    server::Alliance& alliance = *server->alliances().find(server->alliances().all().begin()->first);
    const std::string ally = alliance.members.begin()->first;
    // This is the name know gives its player, so each player made below is a member and may send
    // to the ally.
    server->alliances().join(alliance, "u", server::kLowestRank);
    for (int level = 1; level <= 21; ++level) {
        SCOPED_TRACE(level);
        // Stocks far above any load, so that the load alone decides what can be sent.
        const std::string state = R"({"builds":{"6":{"id":12,"pos":6,"lv":)" + std::to_string(level) +
                                  R"(}},"stock":{"food":9000000,"water":9000000,"wood":9000000,"iron":9000000,"money":9000000}})";
        // Makes the player anew for each attempt, so that an earlier one can't have used up his
        // stock. Returns null if the server refuses.
        const auto send = [&](int food, int wood) {
            const auto player = know(json::read(state).value());
            const std::string refusal = ask(*player, Protocol::C_ALLIANCE_RESOURCE_HELP,
                                            Value::object({{"username", ally}, {"res", Value::list({food, 0, 0, wood, 0})}}));
            return refusal.empty() ? player : nullptr;
        };
        // Called for the client's side alone: AidLoad::own reads what know has put into the
        // managers.
        know(json::read(state).value());
        const AidLoad load = AidLoad::own();
        ASSERT_GT(load.cap(), 0);
        // One unit of wood on top of a full load of food must be refused, since the limit applies
        // to the sum.
        EXPECT_FALSE(send(load.cap(), 1));
        ASSERT_TRUE(send(load.cap(), 0));
        const server::March* caravan = server->world().marches.find("um1"); // his first
        ASSERT_TRUE(caravan);
        const Value cargo = caravan->cargo["res"]; // kind and amount
        // Both sides round, so they may differ by one.
        EXPECT_NEAR(cargo[1].toNumber(), load.arriving({load.cap(), 0, 0, 0, 0}), 1);
        // Checks the cap against the weight: what arrives of a full load has to be the weight
        // again, as 500 less a fifth is 400.
        EXPECT_NEAR(load.arriving({load.cap(), 0, 0, 0, 0}), load.resWeight, 1);
    }
}

TEST_F(AllianceAid, TheNetworkCentreListsTheOthersByRank)
{
    // The order differs from the one expected: the list goes by legionright from high to low and
    // leaves the player himself out.
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"list_member":[{"username":"low","role":"Low","legionright":1},
        {"username":"me","role":"Me","legionright":3},{"username":"high","role":"High","legionright":5}]})");
    buildings->addOrUpdateBuilding(BuildingManager::formatBuildingData(json::read(R"({"id":12,"pos":6,"lv":5})").value()));
    buildings->getBuildingData(6)->isBuilding = true;
    // These tell the screen which building it is about, so they are set before it opens.
    buildings->clickPos = 6;
    buildings->clickBuildingId = 12;
    open<BuildingInfoScreen>();
    const auto names = [] {
        Texts names;
        // Relies on the name being the first text in each row.
        for (const NetworkListItem* row : all<NetworkListItem>())
            names.push_back(first<TextField>(*row)->text());
        return names;
    };
    EXPECT_EQ(names(), (Texts{"High", "Low"}));
    // The member leaves while the screen is open, and the row has to go without opening it again.
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"del_member":{"username":"high"}})");
    run(100);
    EXPECT_EQ(names(), Texts{"Low"});
}

} // namespace
} // namespace game
