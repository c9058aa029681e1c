/*
 * Holds the client's crafting screens against the rules of the local server, which runs in the
 * same process. know() gives both sides the same stock, and open() shows the craft screen for a
 * blueprint. The tests then compare what is shown with what the server computes, or feed in server
 * messages and look at the rows and buttons. taken() hands over what the client has sent since its
 * last call, so it also serves to drop earlier messages. ask() puts an order to the server and
 * returns an empty text when it is accepted.
 */
#include <array>

#include "ServerFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/RoleManager.h"
#include "client/game/equip/CraftButton.h"
#include "client/game/equip/CraftChances.h"
#include "client/game/equip/EquipCraft.h"
#include "client/game/equip/EquipQualityGroup.h"
#include "client/game/equip/InstandBtn.h"
#include "client/game/equip/MaterialBar.h"
#include "client/game/equip/MaterialFormula.h"
#include "client/game/equip/MaterialFormulaListScreen.h"
#include "client/game/equip/SelectMaterialIcon.h"
#include "client/utils/Utils.h"
#include "localserver/LocalServer.h"
#include "localserver/rules/Crafting.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "runtime/controls/List.h"
#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

// Turns the fractions from craftChances into whole percentages for the qualities 1 to 6, so index
// 0 stands for quality 1.
std::array<int, 6> shownChances(const std::vector<int>& qualities)
{
    std::array<int, 6> shown{};
    const auto chances = craftChances(qualities);
    for (std::size_t i = 0; i < shown.size(); ++i)
        shown[i] = static_cast<int>(num::whole(chances[i] * 100));
    return shown;
}

class Craft : public ServerFixture {
protected:
    /// A player with these materials, whom both sides know.
    Ref<server::Player> know(const char* stuff, int money = 1'000'000)
    {
        // The server's player gets a clone and the client the value itself, so an order that the
        // server carries out cannot change the client's stock behind its back.
        const Value stock = json::read(stuff).value();
        const Value bench = json::read(R"({"id":3,"pos":3,"lv":7})").value();
        const auto player = make<server::Player>(*server, "u",
                                                 Value::object({{"stuff", stock.clone()},
                                                                {"equips", Value::list()},
                                                                {"storeSize", 20},
                                                                {"builds", Value::object({{"3", bench}})},
                                                                {"stock", Value::object({{"money", money}})}}));
        player->stock.addGold(100'000);
        const auto building = BuildingManager::formatBuildingData(bench);
        building->isBuilding = true;
        buildings->addOrUpdateBuilding(building);
        managers.equipManager->stuff = stock;
        managers.roleManager->setMoney(money);
        return player;
    }
    // Passes the piece under "equipvo" and returns the screen once it has settled. The first craft
    // screen found is returned, so an earlier one has to be gone before this is called again.
    Ref<EquipCraft> open(int blueprint)
    {
        const auto piece = make<EquipVO>();
        piece->eid = blueprint;
        piece->qlv = 1;
        piece->initData();
        managers.navManager->showScreen(screen<EquipCraft>(), {}, Value::object({{"equipvo", Value(piece)}}));
        settle();
        return Ref<EquipCraft>(first<EquipCraft>());
    }
};

TEST_F(Craft, ChancesAddUpAndFollowTheServers)
{
    const std::vector<int> mixes[] = {{1, 1, 2}, {2, 3}, {4, 4, 4}, {1, 6}, {3, 1, 5, 2}, {6, 6, 5}};
    for (const std::vector<int>& mix : mixes) {
        std::vector<server::Material> units;
        for (const int quality : mix)
            units.push_back({1, quality});
        const auto shown = shownChances(mix);
        const auto real = server::crafting::chances(server->tables(), units);
        int sum = 0;
        for (std::size_t i = 0; i < shown.size(); ++i) {
            sum += shown[i];
            EXPECT_NEAR(shown[i], real[i] * 100, 5) << "quality " << i + 1;
            // A chance is shown as 0 exactly when the server's is below one percent, so a small
            // but real chance is not hidden from the player.
            EXPECT_EQ(shown[i] > 0, real[i] * 100 >= 1);
        }
        // Rounding each share by itself can miss the total: three shares of a third would give 33
        // each and 99 in sum. The shown numbers must still add up to 100, which is why they may
        // differ a little from the server's above.
        EXPECT_EQ(sum, 100);
    }
    setCell("equipQuality", 1, "quality1", 80);
    setCell("equipQuality", 1, "quality2", 20);
    setCell("equipQuality", 2, "quality1", 10);
    setCell("equipQuality", 2, "quality2", 90);
    // With the cells just set, the mean over the three units is (80 + 80 + 10) / 3 = 56.7 for
    // quality 1 and (20 + 20 + 90) / 3 = 43.3 for quality 2, shown as 57 and 43.
    EXPECT_EQ(shownChances({1, 1, 2}), (std::array{57, 43, 0, 0, 0, 0}));
    // Without a unit there is nothing to take a mean of, and the answer is zeros, not a sum of
    // 100.
    EXPECT_EQ(shownChances({}), (std::array{0, 0, 0, 0, 0, 0}));
}

TEST_F(Craft, TimeAndPriceAreTheServers)
{
    // The second player has too little money for the recipe. The button, the price and the
    // server's answer must all follow from that.
    for (const int money : {1'000'000, 500}) {
        const auto player =
            know(R"([{"id":1,"quality":4,"count":1},{"id":2,"quality":2,"count":1},{"id":10,"quality":1,"count":1}])", money);
        const auto cost = server::crafting::cost(*player, player->tables.row("equipment", 3));
        EXPECT_LT(cost.seconds, 2560);
        open(3);
        EXPECT_TRUE(reads(Utils::Int2Time(static_cast<double>(cost.seconds))));
        // Finishing at once costs the price of the time plus the price of whatever the player
        // lacks, so the poorer player sees a higher number and can still use this button.
        const auto price = server::price::ofTime(player->tables, cost.seconds) + server::price::ofMissing(*player, cost);
        EXPECT_EQ(first<InstandBtn>()->num(), price);
        EXPECT_EQ(first<CraftButton>()->enabled(), player->stock.covers(cost));
        EXPECT_TRUE(first<InstandBtn>()->enabled());

        taken();
        // The event goes straight to the button, without a tap that a disabled button would
        // ignore. So the server also receives the order that 500 money cannot pay for, and must
        // refuse it.
        first<CraftButton>()->dispatchWith("triggered");
        const std::string order = R"({"id":3,"stuff":[{"id":1,"quality":4},{"id":2,"quality":2},{"id":10,"quality":1}]})";
        EXPECT_EQ(taken().at(0), "171 " + order);
        EXPECT_EQ(ask(*player, Protocol::C_MAKE_EQUIPMENT, json::read(order).value()).empty(), money > 500);
        // Takes the screen down, so that first() finds the new one in the next round.
        managers.navManager->destoryNav();
        settle();
    }
}

TEST_F(Craft, AnotherQualityIsTakenFromWhatTheOtherRowsLeave)
{
    // The recipe: two springs, at 1 and at 3. The first row takes the better unit, and nothing is left for the second.
    setCell("equipment", 3, "stuff", json::read("[3,1,3,3]").value());
    know(R"([{"id":3,"quality":3,"count":1},{"id":3,"quality":1,"count":1}])");
    const auto screen = open(3);
    const auto rows = all<MaterialBar>(*screen);
    ASSERT_EQ(rows.size(), 2U);
    EXPECT_EQ(std::pair(rows[0]->mvo->quality, rows[0]->mvo->count), std::pair(3, 1));
    // The second row needs at least quality 3. The unit of quality 1 that is left does not
    // qualify, so the row keeps its required quality with a count of 0.
    EXPECT_EQ(std::pair(rows[1]->mvo->quality, rows[1]->mvo->count), std::pair(3, 0));
    EXPECT_FALSE(first<CraftButton>()->enabled());
    // Index 2 is quality 3; with a place unfilled, no chance is promised.
    EXPECT_EQ(all<EquipQualityBtn>(*screen)[2]->percent, 0);

    rows[1]->dispatchWith(MaterialBar::CHANGE_MATERIAL_EVENT);
    run(100);
    auto entries = all<SelectMaterialIcon>();
    EXPECT_FALSE(entries[0]->isFree()); // the first row holds it
    // The choice starts at the row's own lowest quality, so this row needs only four entries, for
    // the qualities 3 to 6, and the fifth stays hidden.
    EXPECT_TRUE(entries[4]->visible() == false);

    rows[0]->dispatchWith(MaterialBar::CHANGE_MATERIAL_EVENT);
    run(100);
    entries = all<SelectMaterialIcon>();
    ASSERT_EQ(entries.size(), 6U);
    // For the first row the entries start at quality 1. That unit is unused, there is none of
    // quality 2, and the one of quality 3 counts as free because this very row holds it, as its
    // flag shows.
    EXPECT_TRUE(entries[0]->isFree() && !entries[1]->isFree() && entries[2]->isFree());
    EXPECT_TRUE(entries[2]->mvo->flag.toFlag());
    // The event is sent from the entry's parent and bubbles, so the listener further up hears it
    // as it would after a tap.
    entries[0]->parent()->dispatchWith("selectMaterialEvent", Value(entries[0]->mvo), true);
    EXPECT_EQ(rows[0]->mvo->quality, 1);
    EXPECT_TRUE(all<SelectMaterialIcon>().empty());
}

TEST_F(Craft, ASecondTapOrdersNothingUntilTheServerAnswers)
{
    useScreen(1080, 2400); // with the buttons in sight
    know(R"([{"id":1,"quality":1,"count":9},{"id":2,"quality":1,"count":9}])");
    managers.roleManager->setOil(1000);
    open(1);
    // Drops what was sent before, taps twice with half a second between, and counts the messages
    // that came of it.
    const auto sentBy = [&](DisplayObject* button) {
        taken();
        for (int i = 0; i < 2; ++i) {
            tap(button);
            run(500);
        }
        return taken().size();
    };
    EXPECT_EQ(sentBy(first<InstandBtn>()), 1U);
    // Both buttons share one lock: the order from the other button is still unanswered, so this
    // one sends nothing either.
    EXPECT_EQ(sentBy(first<CraftButton>()), 0U);
    // A refusal is an answer, too. If only a success ended the wait, the player could not order
    // again after an error.
    receive(Protocol::SYS_SEND_ERROR_MSG_TIP, "{}");
    EXPECT_EQ(sentBy(first<CraftButton>()), 1U);
}

TEST_F(Craft, WhatWasUsedUpIsNotOfferedAgain)
{
    useScreen(1080, 2400);
    know(R"([{"id":1,"quality":1,"count":1},{"id":2,"quality":1,"count":1}])");
    open(1);
    EXPECT_TRUE(first<CraftButton>()->enabled());
    receive(Protocol::S_UPDATE_STUFF, R"({"stuff":[]})");
    // The screen stays open while the stock changes, so the rows have to be filled again from each
    // message.
    EXPECT_FALSE(first<CraftButton>()->enabled());
    receive(Protocol::S_UPDATE_STUFF, R"({"stuff":[{"id":1,"quality":1,"count":1},{"id":2,"quality":1,"count":1}]})");
    EXPECT_TRUE(first<CraftButton>()->enabled());
    // Updating must refresh the screen in place and not put a second one on top.
    EXPECT_EQ(all<CraftButton>().size(), 1U);
}

TEST_F(Craft, AfterACancelItIsReadyForTheSameAgain)
{
    useScreen(1080, 2400);
    const char* both =
        R"({"stuff":[{"id":1,"quality":1,"count":1},{"id":1,"quality":4,"count":1},{"id":2,"quality":1,"count":1}]})";
    const Value stuff = json::read(both).value();
    know(json::write(stuff["stuff"]).c_str());
    open(1);
    first<EquipQualityGroup>()->setSelectQlv(3);
    // Opens the choice for the first row and takes its first entry, which is quality 1, in place
    // of the best unit the row was filled with.
    const auto choose = [this] {
        first<MaterialBar>()->dispatchWith(MaterialBar::CHANGE_MATERIAL_EVENT);
        run(100);
        const SelectMaterialIcon* entry = all<SelectMaterialIcon>()[0];
        entry->parent()->dispatchWith("selectMaterialEvent", Value(entry->mvo), true);
    };
    EXPECT_EQ(first<MaterialBar>()->mvo->quality, 4);
    choose();

    // Plays through what the client sees of a started job: the money goes, and so do the units
    // that were chosen, leaving the one of quality 4.
    managers.roleManager->setMoney(0); // it starts
    receive(Protocol::S_UPDATE_STUFF, R"({"stuff":[{"id":1,"quality":4,"count":1}]})");
    EXPECT_FALSE(first<CraftButton>()->enabled());
    receive(Protocol::S_UPDATE_STUFF, both); // and is given up
    // The materials are back but the money is not, so the button has to wait for both. The refund
    // arrives separately, in the next step.
    EXPECT_FALSE(first<CraftButton>()->enabled());
    managers.roleManager->setMoney(1'000'000);
    EXPECT_TRUE(first<CraftButton>()->enabled());
    // The row returns to the chosen quality 1, not to the best unit, 4, and the wanted quality is
    // kept as well.
    EXPECT_EQ(first<MaterialBar>()->mvo->quality, 1);
    EXPECT_EQ(first<EquipQualityGroup>()->selectQlv(), 3);
}

TEST_F(Craft, RecipesAreMetWhereTheServerCombines)
{
    const char* stocks[] = {
        "[]",
        R"([{"id":2,"quality":1,"count":3},{"id":6,"quality":1,"count":1}])",
        R"([{"id":2,"quality":1,"count":4},{"id":3,"quality":1,"count":1},{"id":5,"quality":4,"count":9}])",
    };
    int met = 0;
    // A recipe's id is the material's id times ten plus the quality: 31 makes material 3 of
    // quality 1. Each pair starts with a new player, so that one success does not use up the stock
    // of the next.
    for (const char* stock : stocks)
        for (const auto id : {12, 22, 31, 101, 55, 56}) {
            const auto player = know(stock);
            const server::Material made{id / 10, id % 10};
            const int before = server::materials::count(*player, made);
            const bool isMet = MaterialFormula(id).isMet();
            met += isMet;
            EXPECT_EQ(ask(*player, Protocol::C_MATERIAL_CRAFT, Value::object({{"id", id / 10}, {"quality", id % 10}, {"num", 1}}))
                          .empty(),
                      isMet)
                << id << " of " << stock;
            // isMet counts as 0 or 1 here: one more unit after a success, and no change after a
            // refusal.
            EXPECT_EQ(server::materials::count(*player, made), before + isMet);
        }
    // Keeps the loop from passing with nothing but refusals.
    EXPECT_GT(met, 3);
    const auto player = know(stocks[2]);
    // An amount of zero and an unknown material are refused by the server itself.
    EXPECT_NE(ask(*player, Protocol::C_MATERIAL_CRAFT, json::read(R"({"id":2,"quality":2,"num":0})").value()), "");
    EXPECT_NE(ask(*player, Protocol::C_MATERIAL_CRAFT, json::read(R"({"id":999,"quality":1,"num":1})").value()), "");
}

TEST_F(Craft, RecipesThatCanBeMadeComeFirst)
{
    know(
        R"([{"id":2,"quality":1,"count":2},{"id":3,"quality":1,"count":1},{"id":5,"quality":1,"count":1},{"id":9,"quality":1,"count":1}])");
    MaterialFormulaListScreen::open("");
    settle();
    std::vector<int> order;
    const Value& rows = first<List>()->dataProvider()->rows();
    for (const Value& row : rows.items())
        order.push_back(row.native<MaterialVO>()->id);
    // The ids rise twice: 4 and 10 lead as the ones that can be made, then 3, 7 and 11 follow in
    // their own order.
    EXPECT_EQ(order, (std::vector{4, 10, 3, 7, 11}));
}

} // namespace
} // namespace game
