/*
 * Checks the healing of wounded units from three sides: the client's reckoning, the server's rules
 * and the panel. The first fixture feeds TreatManager a small table of round costs, so that
 * choices and prices can be worked out by hand. The second gives one state to a server player and
 * to the client's model, then compares refusals, stocks and times, or taps through the panel and
 * reads its requests. A choice lives in TreatManager, which holds its cost in getCostData() and
 * the resources left over in tempRes.
 */
#include "CityFixture.h"
#include "ServerFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/TreatManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/game/clinic/HealAllBtn.h"
#include "client/game/clinic/TreatCDBar.h"
#include "client/game/clinic/TreatContent.h"
#include "client/game/clinic/TreatListItemForSolider.h"
#include "client/game/clinic/TreatPop.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "localserver/rules/Counts.h"
#include "protocol/City.h"
#include "protocol/Login.h"
#include "protocol/Troops.h"
#include "runtime/data/Json.h"

namespace game {
namespace {

// value() throws on malformed text, so a slip in a test's JSON fails at once.
Value json(const std::string& text) { return json::read(text).value(); }

/// Round numbers, to reckon with by hand.
class Wounded : public CityFixture {
protected:
    // In cost1 the first number is food, the fifth money and the last goes into the time. A
    // station of level 1 reads effect_1, one of level 2 effect_2; the second number there is its
    // room, the third its speed.
    Wounded()
        : CityFixture(R"({
            "bulletData":[{"id":1,"tier":1,"type":1},{"id":2,"tier":2,"type":1},{"id":3,"tier":3,"type":2},
                {"id":4,"tier":2,"type":4},{"id":5,"tier":2,"type":2}],
            "bulletcondition":[{"id":1,"cost1":"30;0;0;0;0;60"},{"id":2,"cost1":"5;0;0;0;3;70"},
                {"id":3,"cost1":"100;0;0;0;0;35"},{"id":4,"cost1":"0;0;0;0;0;100"},{"id":5,"cost1":"5;0;0;0;0;0"}],
            "buildingsReward":[{"id":7,"effect_1":"0;100;0.5","effect_2":"0;60.9;0.5"}]})")
    {
        // Plenty of both, so that room is the limit until a test lowers the stocks.
        role->setFood(1'000'000);
        role->setMoney(1'000'000);
    }
    void build(int pos, int lv)
    {
        const auto station = BuildingManager::formatBuildingData(Value::object({{"id", 7}, {"pos", pos}, {"lv", lv}}));
        station->isBuilding = true;
        buildings->addOrUpdateBuilding(station);
    }
    void tell(const char* list) { model.initWoundedSoliders(json(list)); }
    // The list that goes into a request, as text. It comes sorted by id here, whatever order the
    // units are healed in.
    std::string chosen() const { return json::write(model.getSendToServerData()); }

    TreatManager& model = *managers.treatManager;
};

TEST_F(Wounded, CostHalvesAndIsCutOnce)
{
    tell(R"([{"id":2,"count":3},{"id":4,"count":2},{"id":1,"count":9}])");
    // There is no station yet, and the choice is taken all the same: room limits allGotoQueue()
    // and getCanTreatMaxCount(), not this call.
    model.setQueueCount(2, 3);
    // 3 units at 5 food make 15, half is 7.5, cut to 7. Cutting for each unit would give 3 * 2 =
    // 6. Money goes the same way: 9, 4.5, 4.
    EXPECT_EQ(model.getCostData().food, 7);
    EXPECT_EQ(model.getCostData().money, 4);
    EXPECT_EQ(model.getCostData().time, 6);
    build(3, 1);
    model.setQueueCount(2, 3);
    // The station's 0.5 brings the time from 6 to 4, as 6 / 1.5 does. The choice is set again so
    // that the cost is reckoned with the station in place.
    EXPECT_EQ(model.getCostData().time, 4);
    buildings->removeBuilding(3);
    model.clearSelectedCount();
    EXPECT_EQ(model.getCostData().food, 0);
    model.setQueueCount(4, 2);
    EXPECT_EQ(model.getCostData().time, 5);
    model.setQueueCount(4, 0);
    model.setQueueCount(1, 9);
    // A count of 0 has dropped unit 4. Unit 1 is of the lowest tier and takes no time, though its
    // table entry ends in 60; its food is 9 * 30 / 2 = 135.
    EXPECT_EQ(model.getCostData().time, 0);
    EXPECT_EQ(model.getCostData().food, 135);
}

TEST_F(Wounded, AllAreChosenAsFarAsRoomAndStocksGo)
{
    tell(R"([{"id":2,"count":50},{"id":3,"count":80},{"id":4,"count":7},{"id":9,"count":5}])");
    model.allGotoQueue();
    EXPECT_EQ(chosen(), "[]"); // no station
    EXPECT_EQ(model.getCanTreatMaxCount(3), 0);

    build(3, 1);
    Texts order;
    for (const Ref<BulletVO>& unit : model.getWoundedSoliders())
        order.push_back(std::to_string(unit->id));
    // The highest tier comes first. 9 is not in the table at all and goes last.
    EXPECT_EQ(order, (Texts{"3", "4", "2", "9"}));
    model.allGotoQueue();
    // The room of 100 is filled in that order: 80 of unit 3, 7 of unit 4, and 13 are left for unit
    // 2. Nothing remains for 9.
    EXPECT_EQ(chosen(), R"([{"id":2,"count":13},{"id":3,"count":80},{"id":4,"count":7}])");
    // A unit's own choice does not count against it: 100 - 80 - 7 = 13, although those 13 are
    // already chosen.
    EXPECT_EQ(model.getCanTreatMaxCount(2), 13);
    build(4, 2);
    // 100 + 60.9, cut to 160. Unit 2 then has room for 160 - 87 = 73, so its 50 wounded become the
    // limit.
    EXPECT_EQ(model.getBuildingTreatMax(), 160);
    EXPECT_EQ(model.getCanTreatMaxCount(2), 50);

    role->setFood(9); // too little for the best, enough for three others
    model.allGotoQueue();
    // Choosing all starts over, so the 80 of unit 3 are gone: one of them takes 50 food. Unit 2
    // takes 2.5, so 9 food heal 3 of them for 7.5, and a fourth would need 10. Unit 4 needs no
    // food.
    EXPECT_EQ(chosen(), R"([{"id":2,"count":3},{"id":4,"count":7},{"id":9,"count":5}])");

    // A new list ends every choice, and keeps the objects that views know.
    const Ref<BulletVO> kept = model.getWoundedSoliders()[1];
    role->setFood(100);
    tell(R"([{"id":4,"count":1}])");
    // The object was second in the old order, after unit 3, and is now the only one, with its
    // count brought from 7 to 1.
    EXPECT_EQ(model.getWoundedSoliders()[0], kept);
    EXPECT_EQ(kept->num, 1);
    EXPECT_FALSE(model.hasSelectSolider());
    EXPECT_EQ(model.getCostData().money, 0);
    // The whole stock is free again, as no choice holds any of it back.
    EXPECT_EQ(model.tempRes[0], 100);
    model.setQueueCount(2, 5); // isn't there any more
    EXPECT_FALSE(model.hasSelectSolider());
    model.reset();
    EXPECT_EQ(model.woundedSoliderCount(), 0);
}

class Clinic : public ServerFixture {
protected:
    TreatManager& model() { return *managers.treatManager; }
    // Hides the fixture's know(). Both sides get the same wounded, so a difference found later
    // lies in the reckoning and not in the data.
    Ref<server::Player> know(const char* state)
    {
        const auto player = ServerFixture::know(json(state));
        model().initWoundedSoliders(server::Counts(*player, "wounded").list());
        return player;
    }
    // The atlas has to be loaded before the panel is built from it. contentHeight is set by hand,
    // since the panel is opened here without its screen. taken() at the end drops what opening has
    // sent, so tests see only their own requests.
    Ref<TreatContent> openPanel()
    {
        App::sAssets->enqueue({"atlas/clinic"});
        App::sAssets->loadQueue({});
        settle();
        BuildingInfoScreen::contentHeight = 684;
        const auto panel = PopUpManager::root()->addNew<TreatContent>(nullptr);
        run(200);
        taken();
        return panel;
    }
    // Needs an open popup that has a child of this name.
    static void tapIn(const char* name) { tap(PopUpManager::topPopUp()->asContainer()->find(name)); }
};

// Little in stock, above all 10 money, so that stocks can bind the choice as well as room.
const char* const kPoor = R"({"builds":{"3":{"id":7,"pos":3,"lv":1}},"wounded":{"101":30,"102":44,"203":60},
    "stock":{"food":900,"water":900,"wood":800,"iron":700,"money":10},"player":{"diamond":5000}})";
// Stocks in the millions, two stations and a hero with equipment, so that more goes into the
// reckoning than the plain tables.
const char* const kRich = R"({"builds":{"3":{"id":7,"pos":3,"lv":3},"4":{"id":7,"pos":4,"lv":8}},
    "wounded":{"101":33,"102":77,"203":61,"304":19,"404":250},
    "stock":{"food":9000000,"water":9000000,"wood":9000000,"iron":9000000,"money":9000000},"player":{"diamond":900000},
    "hero":{"uid":"h","type":0,"lv":23,"equips":[{"eid":7,"pos":1,"qlv":4,"pop":[[30,0.07]]}]}})";

TEST_F(Clinic, TheServerHealsWhatCanBeChosenAtTheSamePrice)
{
    for (const char* state : {kPoor, kRich}) {
        SCOPED_TRACE(state);
        // Starts from a fresh state, makes the choice and sends it, and returns the refusal, empty
        // if the server agreed. Cost and stocks are read before asking, because an accepted order
        // changes them.
        const auto order = [&](int head, const auto& choose) {
            const auto player = know(state);
            choose();
            const CostData cost = model().getCostData();
            const auto food = player->stock.amount(server::Food), gold = player->stock.gold();
            const std::string refusal = ask(*player, head, Value::object({{"bullet", model().getSendToServerData()}}));
            // A refused order has paid nothing and has no job to look at, so the comparisons are
            // skipped.
            if (!refusal.empty())
                return refusal;
            EXPECT_EQ(food - player->stock.amount(server::Food), cost.food);
            if (head == Protocol::C_HEAL)
                EXPECT_EQ(player->jobs.list(server::Job::Heal)[0]["totalTime"].toInt(), cost.time);
            else
                EXPECT_EQ(gold - player->stock.gold(), ItemUtils::calculateTime(cost.time));
            // The queued order must take the time that the client shows, while the instant one
            // must cost the gold that calculateTime() asks for that time.
            return refusal;
        };
        for (const int head : {Protocol::C_HEAL, Protocol::C_INSTANT_TREAT}) {
            EXPECT_EQ(order(head, [&] { model().allGotoQueue(); }), "");
            for (const Ref<BulletVO>& unit : model().getWoundedSoliders()) {
                SCOPED_TRACE(unit->id);
                // Clears the choice of the round before, which would otherwise take up room and
                // stocks and lower the most.
                know(state);
                const int most = model().getCanTreatMaxCount(unit->id);
                // count is captured by value, as the inner function is called after this one has
                // returned.
                const auto choose = [&](int count) { return [&, count] { model().setQueueCount(unit->id, count); }; };
                // The client's most is to be the server's limit exactly: that many pass, one more
                // is refused, and where the most is 0 the empty order is refused too.
                EXPECT_EQ(order(head, choose(most)).empty(), most > 0);
                EXPECT_NE(order(head, choose(most + 1)), "");
            }
        }
    }
}

TEST_F(Clinic, ThePanelSendsTheChoiceAndCoversItselfWhileARepairRuns)
{
    know(kRich);
    const auto panel = openPanel();
    // First the button that queues the healing, then the one that heals at once.
    const auto enabled = [&] { return std::pair(first<HealAllBtn>()->enabled(), button("Instant heal", *panel)->enabled()); };
    EXPECT_EQ(enabled(), std::pair(false, false));
    tap("Queue All");
    EXPECT_EQ(enabled(), std::pair(true, true));
    buildings->clickPos = 4;
    // Kept to compare with the request now, and with the choice that must survive the server's
    // refusal later.
    const std::string units = json::write(model().getSendToServerData());
    tap("Heal all");
    EXPECT_EQ(taken(), Texts{R"(335 {"pos":4,"bullet":)" + units + "}"});
    // Both buttons stay off until the server answers, so the order cannot be sent twice. The error
    // turns them on again.
    EXPECT_EQ(enabled(), std::pair(false, false));
    receive(Protocol::SYS_SEND_ERROR_MSG_TIP, R"({"key":"not_possible"})");
    PopUpManager::removeAllPopUps();
    EXPECT_EQ(enabled(), std::pair(true, true));
    EXPECT_EQ(json::write(model().getSendToServerData()), units);

    receive(Protocol::S_UPDATE_WOUNDED_SOLIDER, R"({"cure":[]})");
    EXPECT_TRUE(reads("No Wounded Survivor"));
    receive(Protocol::S_CLINIC_CD_DATA, R"({"curecd":[{"id":5,"eTime":100,"totalTime":200,"isHelp":0}]})");
    // The repair must cover the notice about having no wounded, even though the list is still
    // empty.
    run(500);
    EXPECT_TRUE(reads("In operation"));
    EXPECT_FALSE(reads("No Wounded Survivor"));
    // Help is asked of an alliance, so one is set, and the bar gets time to follow. What was sent
    // meanwhile is dropped before the tap.
    RoleData::allianceId = "a";
    run(1000);
    taken();
    tap("Help");
    EXPECT_EQ(taken(), Texts{R"(252 {"id":5,"type":9,"removeloading":1})"});
    tap(first<TreatCDBar>()->find("cancel"));
    EXPECT_EQ(taken(), Texts{R"(339 {"id":5})"});
    receive(Protocol::S_CLINIC_CD_DATA, R"({"curecd":[]})");
    receive(Protocol::S_UPDATE_WOUNDED_SOLIDER, R"({"cure":[{"id":101,"count":3}]})");
    run(500);
    EXPECT_FALSE(first<TreatCDBar>());
    EXPECT_FALSE(reads("In operation"));

    tap("Queue All"); // the lowest tier takes no time: there is nothing to pay for
    EXPECT_EQ(enabled(), std::pair(true, false));
    // Closing the panel has to end the choice, which lives in the model and would otherwise
    // outlast it.
    panel->removeFromParent(true);
    EXPECT_FALSE(model().hasSelectSolider());
}

TEST_F(Clinic, TheChoiceOfAKindCanBeChangedAndLeftAsItWas)
{
    know(kRich);
    openPanel();
    // What is free before anything is chosen. The later checks reckon from it: a choice of n must
    // leave full[0] - n * one.
    const auto full = model().tempRes;
    const double one = TreatManager::getSoliderCondition(102)[0];
    const auto open = [&] {
        // tap() on the matching tile returns from the lambda, so FAIL() is reached only if no tile
        // has the name.
        for (auto* tile : all<TreatListItemForSolider>())
            if (tile->name() == "wounded102")
                return tap(tile);
        FAIL();
    };
    const auto choose = [&](int count) {
        open();
        // The slider opens at the most that can be healed, not at the number chosen before: it is
        // 77 again even after 5 were taken.
        EXPECT_EQ(first<GameSlider>()->value(), 77);
        first<GameSlider>()->setValue(count);
        tapIn("add");
        EXPECT_FALSE(PopUpManager::topPopUp());
    };
    choose(5);
    EXPECT_EQ(model().tempRes[0], full[0] - 5 * one);
    receive(Protocol::S_BUILD_DATA, R"({"food":9000000})"); // resources are told of all the time
    // A message about resources must not give back the food that the choice holds.
    EXPECT_EQ(model().tempRes[0], full[0] - 5 * one);
    open();
    tapIn("close");
    EXPECT_EQ(model().tempRes[0], full[0] - 5 * one);
    EXPECT_EQ(model().getQueueCount(), 5);
    // The new count replaces the old one: 3 units are held back, not 5 + 3. Choosing 0 gives
    // everything back.
    choose(3);
    EXPECT_EQ(model().tempRes[0], full[0] - 3 * one);
    choose(0);
    EXPECT_EQ(model().tempRes, full);
    EXPECT_FALSE(model().hasSelectSolider());

    open(); // fewer are left by the time that they are chosen
    receive(Protocol::S_UPDATE_WOUNDED_SOLIDER, R"({"cure":[{"id":102,"count":4}]})");
    tapIn("add");
    // The slider still stood at 77 when "add" was tapped, and the choice is cut to the 4 that
    // remain.
    EXPECT_EQ(model().getQueueCount(), 4);
}

} // namespace
} // namespace game
