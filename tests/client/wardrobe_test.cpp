/*
 * Checks equipment from both ends: what the client offers and shows, and what the rules of the
 * local server allow. Client tests feed in pieces and heroes as server messages and then read the
 * lists, buttons and requests of the screens. Server tests call a handler directly on a Player
 * made from JSON, where a Refusal is the answer no, and look at the player's state afterwards. The
 * first test joins the two by trying on the server what the client offers.
 */
#include "TownFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/game/equip/Equip.h"
#include "client/game/equip/EquipmentDetailPop.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/equip/EquipmentList.h"
#include "client/game/equip/EquipmentListItem.h"
#include "client/game/equip/EquipmentStore.h"
#include "client/game/equip/EquipmentTypes.h"
#include "client/game/equip/ItemGrid.h"
#include "client/net/Conn.h"
#include "client/vo/record/Records.h"
#include "localserver/LocalServer.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TabBar.h"
#include "runtime/data/Json.h"

namespace game {
namespace {

// For the literals of the tests: value() counts on text that parses.
Value json(const std::string& text) { return json::read(text).value(); }

class Wardrobe : public TownFixture {
protected:
    EquipManager& store() { return *managers.equipManager; }
    // The list is merged into the wardrobe by uid and doesn't replace it: a later test sends d
    // alone and still finds e.
    void own(const std::string& pieces, int cells = 20)
    {
        receive(Protocol::S_EQUIPMENT_LIST, R"({"maxSize":)" + std::to_string(cells) + R"(,"list":)" + pieces + "}");
    }
    // Returns the manager's own hero, the one the screens work with, and not a second object with
    // the same uid.
    Ref<HeroVO> hero(int level)
    {
        managers.heroManager->setHero(json(R"({"uid":"h","type":0,"equips":[],"lv":)" + std::to_string(level) + "}"));
        return managers.heroManager->getMainHero();
    }
    // pos is the number of the slot and posType the kind of piece that fits it. The screen is a
    // kept one, so it can come back with what it showed before.
    void openSlot(const Ref<HeroVO>& of, int pos, int posType)
    {
        managers.navManager->showKeptScreen(screen<Equip>(), {},
                                            Value::object({{"herovo", Value(of)}, {"pos", pos}, {"posType", posType}}));
        settle();
    }
    // The uids are single letters, so the string shows the order of the rows at a glance.
    static std::string uids()
    {
        std::string found;
        for (const Value& row : first<List>()->dataProvider()->rows().items())
            found += row.native<EquipVO>()->uid;
        return found;
    }
};

TEST_F(Wardrobe, TheServerAllowsWhatTheClientOffers)
{
    const auto server = server::LocalServer::start({.application = contentDir(), .raids = false});
    ASSERT_TRUE(server);
    const server::HandlerTable handlers;
    // A weapon for both hands is worn, then one in each hand; others are free, another's, or above the hero's level.
    const char* const wardrobes[] = {
        R"([{"uid":"a","eid":3,"hid":"h","pos":1},{"uid":"b","eid":1,"hid":"","pos":0},{"uid":"c","eid":4,"hid":"","pos":0},
            {"uid":"d","eid":20,"hid":"o","pos":3},{"uid":"e","eid":20,"hid":"","pos":0},{"uid":"f","eid":10,"hid":"h","pos":4}])",
        R"([{"uid":"a","eid":1,"hid":"h","pos":1},{"uid":"b","eid":2,"hid":"h","pos":2},{"uid":"c","eid":3,"hid":"","pos":0},
            {"uid":"d","eid":15,"hid":"h","pos":5},{"uid":"e","eid":16,"hid":"","pos":0},{"uid":"f","eid":15,"hid":"h","pos":6}])"};
    // Hero h is level 10, which is the limit in the check of levels below; hero o is there to own
    // piece d.
    const Value heroes = json(R"([{"uid":"h","type":0,"lv":10,"equips":[]},{"uid":"o","type":1,"lv":1,"equips":[]}])");
    int offers = 0;
    for (const char* wardrobe : wardrobes)
        for (int pos = 1; pos <= HeroVO::MAX_EQUIPMENT_NUM; ++pos) {
            // own() adds to what is there, and both wardrobes use the uids a to f, so the manager
            // has to start empty.
            managers.equipManager->reset();
            own(wardrobe);
            // Slots count from 1, posTypes from 0.
            const auto offered = store().findEquipByHidAndPos("h", pos, EquipVO::posTypes[static_cast<std::size_t>(pos - 1)]);
            for (const Ref<EquipVO>& piece : store().equips) {
                SCOPED_TRACE(wardrobe + (" " + piece->uid) + " at " + std::to_string(pos));
                const bool offer = std::find(offered.begin(), offered.end(), piece) != offered.end();
                // An offered piece that is worn can be taken off. Whatever else there is gets
                // tried on, also pieces the client doesn't offer, and those the server has to
                // refuse.
                const bool worn = offer && piece->pos > 0;
                // A handler changes the state, so each try gets a new player with the wardrobe
                // read again and the heroes cloned.
                const auto player =
                    make<server::Player>(*server, "u", Value::object({{"equips", json(wardrobe)}, {"heroes", heroes.clone()}}));
                const Value request = Value::object({{"hid", "h"}, {"uid", piece->uid}, {"pos", pos}});
                bool allowed = true;
                try {
                    handlers.find(worn ? Protocol::C_TAKE_OFF_EQUIPMENT : Protocol::C_PUT_ON_EQUIPMENT)(*player, request);
                } catch (const server::Refusal&) {
                    allowed = false;
                }
                // Level is the one reason to refuse an offered piece: the client lists what is too
                // high for the hero, and the server turns it down.
                EXPECT_EQ(allowed, offer && (worn || piece->lv <= 10));
                offers += allowed;

                // Nobody holds more than two hands can.
                int hands = 0;
                // Counts the hands in use after the request: a piece for both hands counts 2. If b
                // joined a in the first wardrobe without a coming off, this would be 2 + 1 = 3.
                for (const Value& each : player->state["equips"].items())
                    if (each["hid"].text() == "h" && each["pos"].toInt() <= EquipmentPosition::WEAPON_R)
                        hands += REquipment::get(each["eid"].toInt()).both_hand() ? 2 : 1;
                EXPECT_LE(hands, 2);
            }
        }
    // Without this the test would also pass if nothing were ever offered.
    EXPECT_GT(offers, 10);
    server->dispose();
}

TEST_F(Wardrobe, RecyclingGivesAMaterialBack)
{
    const auto server = server::LocalServer::start({.application = contentDir(), .raids = false});
    const server::HandlerTable handlers;
    const auto player = make<server::Player>(
        *server, "u",
        json(R"({"stuff":[],"equips":[{"uid":"a","eid":4,"hid":"h","pos":1},{"uid":"b","eid":13,"hid":"","pos":0}]})"));
    const auto recycle = [&](const char* uid) {
        handlers.find(Protocol::C_DECOMPOSE_EQUIP)(*player, Value::object({{"uid", uid}}));
    };
    EXPECT_THROW(recycle("a"), server::Refusal); // worn
    // There is no piece c.
    EXPECT_THROW(recycle("c"), server::Refusal);
    recycle("b");
    EXPECT_EQ(player->state["equips"].size(), 1u);
    const Value back = player->state["stuff"][0];
    EXPECT_EQ(back["count"].toInt(), 1);
    // What b is made of, as pairs of id and quality. Which of the three comes back is left open,
    // but it has to match in both.
    const std::vector<server::Material> recipe{{4, 3}, {2, 3}, {9, 2}};
    EXPECT_EQ(std::count(recipe.begin(), recipe.end(), server::Material{back["id"].toInt(), back["quality"].toInt()}), 1);
    server->dispose();
}

TEST_F(Wardrobe, WhoIsCapturedCannotChangeEquipment)
{
    const auto server = server::LocalServer::start({.application = contentDir(), .raids = false});
    const server::HandlerTable handlers;
    const auto player = make<server::Player>(*server, "u", json(R"({"heroes":[{"uid":"h","type":0,"lv":10,"state":3}],
        "equips":[{"uid":"a","eid":1,"hid":"h","pos":1},{"uid":"b","eid":20,"hid":"","pos":0}]})"));
    const auto put = handlers.find(Protocol::C_PUT_ON_EQUIPMENT), take = handlers.find(Protocol::C_TAKE_OFF_EQUIPMENT);
    EXPECT_THROW(take(*player, json(R"({"hid":"h","pos":1})")), server::Refusal);
    EXPECT_THROW(put(*player, json(R"({"hid":"h","uid":"b","pos":3})")), server::Refusal);
    // A Value shares its object when copied, so setting the state here changes the player's own
    // hero. The same two requests then pass, which shows that the state alone stood in their way.
    Value hero = player->state["heroes"][0];
    hero.set("state", 0);
    EXPECT_NO_THROW(take(*player, json(R"({"hid":"h","pos":1})")));
    EXPECT_NO_THROW(put(*player, json(R"({"hid":"h","uid":"b","pos":3})")));
    server->dispose();
}

TEST_F(Wardrobe, PiecesAreOfferedInTheOrderOfTheirUse)
{
    // Levels 20 (a), 5 worn (b), 1 in two qualities (c, d), and a gear piece.
    own(R"([{"uid":"a","eid":5,"qlv":1},{"uid":"b","eid":2,"qlv":1,"hid":"h","pos":1},{"uid":"c","eid":1,"qlv":2},
            {"uid":"d","eid":1,"qlv":4},{"uid":"e","eid":15,"qlv":1}])");
    openSlot(hero(10), 1, EquipmentPosType::WEAPON);
    // The worn piece leads, then what the hero can wear, with the better quality first (d before
    // c), and last a, whose level 20 is above the hero's 10. The gear piece e doesn't fit the
    // slot.
    EXPECT_EQ(uids(), "bdca");
    ASSERT_TRUE(button("Take off", *App::stage));
    const auto choose = [](int index) {
        first<List>()->setSelectedIndex(index);
        run(50);
    };
    // Row 1 is d.
    choose(1);
    taken();
    tap("Equip");
    EXPECT_EQ(taken(), Texts{R"(174 {"hid":"h","uid":"d","pos":1})"});
    EXPECT_FALSE(button("Equip", *App::stage)->enabled()); // once is enough
    // An error is an answer as well: the button that was locked against a second tap must come
    // back.
    receive(Protocol::SYS_SEND_ERROR_MSG_TIP, R"({"key":"not_possible"})");
    EXPECT_TRUE(button("Equip", *App::stage)->enabled());
    Conn::closeAlerts();
    // Row 3 is a, too high for the hero.
    choose(3);
    EXPECT_FALSE(button("Equip", *App::stage)->enabled());

    // The next slot begins anew, and an answer leads back.
    own(R"([{"uid":"d","hid":"h","pos":2}])");
    // Leaves the kept screen, so that opening the slot below really is a return to it. Row 3 was
    // selected last and must not stay selected.
    store().openEquipmentStore();
    openSlot(hero(10), 5, EquipmentPosType::GEAR);
    EXPECT_EQ(uids(), "e");
    EXPECT_EQ(dynamic_cast<Equip*>(navigator->activeScreen())->listIndex(), 0);
    receive(Protocol::S_ONE_HERO_DATA, R"({"uid":"h","lv":10,"equips":[]})");
    settle();
    EXPECT_FALSE(dynamic_cast<Equip*>(navigator->activeScreen()));
}

TEST_F(Wardrobe, OnlyAWorkbenchOffersToCraftWhatIsMissing)
{
    // The round with the workbench comes last, because the tap after the loop needs its button.
    for (const bool workbench : {false, true}) {
        navigator->removeAllScreens();
        if (workbench) {
            const auto building = BuildingManager::formatBuildingData(json(R"({"id":3,"pos":6,"lv":1})"));
            building->isBuilding = true;
            buildings->addOrUpdateBuilding(building);
        }
        openSlot(hero(10), 3, EquipmentPosType::HEAD);
        EXPECT_TRUE(reads("No available equipments"));
        EXPECT_EQ(button("制造装备", *App::stage) != nullptr, workbench);
    }
    tap("制造装备");
    settle();
    EXPECT_TRUE(dynamic_cast<EquipmentList*>(navigator->activeScreen()));
    // The list opens at the kind of piece that was missing.
    EXPECT_TRUE(reads("Head"));
}

TEST_F(Wardrobe, BlueprintsThatCanBeCraftedComeFirst)
{
    // In the first band: the bat (level 1) needs 1 and 2, the knife (5) 2 and 3, the axe (10) better ones.
    store().stuff = json(R"([{"id":1,"quality":1,"count":1},{"id":2,"quality":1,"count":1},{"id":3,"quality":1,"count":1}])");
    hero(10);
    const auto levels = [] {
        std::vector<int> found;
        for (const Value& row : first<List>()->dataProvider()->rows().items())
            found.push_back(row.native<EquipVO>()->lv);
        return found;
    };
    EquipmentList::open(EquipmentPosType::WEAPON, "");
    settle();
    // Bat and knife can both be made from the materials at hand, the higher level first; the axe
    // can't and goes to the end in spite of its level 10.
    EXPECT_EQ(levels(), (std::vector{5, 1, 10}));
    EXPECT_EQ(all<EquipmentListItem>().size(), 3u);

    first<TabBar>()->setSelectedIndex(1);
    run(50);
    EXPECT_EQ(levels(), (std::vector{15, 20}));
    // Pairs of the hero's level and the tab selected on opening. Level 99 gets the same tab as 50.
    const std::pair<int, int> bands[] = {{11, 1}, {50, 4}, {99, 4}};
    for (const auto& [level, band] : bands) {
        hero(level);
        store().openEquipmentStore();
        EquipmentList::open(EquipmentPosType::WEAPON, "");
        settle();
        EXPECT_EQ(first<TabBar>()->selectedIndex(), band) << level;
    }
}

TEST_F(Wardrobe, TheStorageShowsCellsAndWhatIsStillLocked)
{
    store().openEquipmentStore();
    settle();
    // Cells come in rows of four, up to 80, and one button unlocks a row. A size of 42 is filled
    // up to 44 cells, which leaves (80 - 44) / 4 = 9 buttons. A senseless size ends at 80 cells
    // instead of making billions of them.
    const struct {
        int size, cells, locked;
    } cases[] = {{0, 0, 20}, {40, 40, 10}, {42, 44, 9}, {80, 80, 0}, {2'000'000'000, 80, 0}};
    for (const auto& c : cases) {
        own(R"([{"uid":"a","eid":1,"qlv":1},{"uid":"b","eid":2,"qlv":1}])", c.size);
        run(50);
        EXPECT_EQ(all<ItemGrid>().size(), static_cast<std::size_t>(c.cells)) << c.size;
        int locked = 0;
        for (const Button* each : all<Button>())
            locked += each->label() == "Press to unlock";
        EXPECT_EQ(locked, c.locked) << c.size;
    }
    // The last case left 80 cells with two pieces, so cell 2 is empty and has no details to show.
    tap(all<ItemGrid>()[2]);
    EXPECT_FALSE(first<EquipmentDetailPop>());
    tap(all<ItemGrid>()[1]);
    ASSERT_TRUE(first<EquipmentDetailPop>());
    // b moves up into the gap, and its old cell has to be emptied too.
    receive(Protocol::S_EQUIPMENT_LIST, R"({"del":"a"})");
    run(50);
    EXPECT_EQ(all<ItemGrid>()[0]->item()->equipvo->uid, "b");
    EXPECT_EQ(all<ItemGrid>()[1]->item(), nullptr);
}

TEST_F(Wardrobe, BothViewsRoundInTheirOwnWay)
{
    // Quality 3 takes the third factor, 1.5, which makes 16.5 of the power and 10.5 of the hp. The
    // slot's screen shows these as 17 and 11, the pop-up as 16 and 10.
    setCell("equipment", 1, "qualityAddition", json("[1,1.2,1.5]"));
    setCell("equipment", 1, "atkPower", 11);
    setCell("equipment", 1, "hp", 7);
    own(R"([{"uid":"a","eid":1,"qlv":3,"pop":[[1,12.5],[39,1],[3,14.399999999999999]]}])");
    openSlot(hero(10), 1, EquipmentPosType::WEAPON);
    for (const char* text : {"17", "11", "+12", "+100.00%"})
        EXPECT_TRUE(reads(text)) << text;
    // "+12" is also a part of "+12.5", so the longer text has to be ruled out.
    EXPECT_FALSE(reads("+12.5"));
    // Takes the first view away, or its texts could be found in place of the pop-up's.
    navigator->removeAllScreens();
    PopUpManager::addPopUp(make<EquipmentDetailPop>(store().findEquipByUid("a"), 550));
    run(50);
    for (const char* text : {"16", "10", "+12.5", "+100.00%", "+14.4"})
        EXPECT_TRUE(reads(text)) << text;
}

} // namespace
} // namespace game
