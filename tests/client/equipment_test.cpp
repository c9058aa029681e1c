/*
 * Tests how EquipManager keeps the player's pieces and materials, and how EquipStats derives a
 * piece's numbers. The fixture replaces the tables with four pieces and one material, small enough
 * to work the expectations out by hand. Pieces arrive through list() as server messages, while
 * stock() writes the materials straight into the manager. The queries are then checked against
 * both.
 */
#include "CityFixture.h"
#include "client/game/equip/EquipmentTypes.h"
#include "client/game/login/AccountData.h"
#include "client/vo/EquipStats.h"
#include "protocol/Items.h"

using namespace game;

namespace {

// In a recipe the numbers of "stuff" go in pairs, a material's id and the lowest quality that will
// do: [1,1,1,3] asks for material 1 twice, once of quality 1 and once of quality 3.
class Equipment : public CityFixture {
protected:
    Equipment()
        : CityFixture(R"({
            "equipment":[
                {"id":1,"name":"Bat","level":3,"icon":7,"posType":1,"both_hand":0,"stuff":[1,2,1,2],
                 "qualityAddition":[1,1.2,1.5,2,2.5,3],"atkPower":11,"hp":7,"range":4,"baseCarry":0.05,"dmg_min":3,"dmg_max":4},
                {"id":2,"name":"Axe","level":5,"posType":1,"both_hand":1,"stuff":[1,1,1,3]},
                {"id":3,"name":"Cap","level":1,"posType":4,"stuff":[]},
                {"id":4,"name":"Belt","level":1,"posType":3,"stuff":[2,1]}],
            "component":[{"id":1,"name":"Wood","icon":5}]})"),
          store(*managers.equipManager)
    {
    }

    static void list(const std::string& data) { receive(Protocol::S_EQUIPMENT_LIST, data); }
    void stock(const char* entries) const { store.stuff = *json::read(entries); }
    bool canCraft(int eid) const
    {
        const auto piece = make<EquipVO>();
        piece->eid = eid;
        return store.canCraft(*piece);
    }
    // Joins the uids in the order they are offered, so one comparison checks both the choice and
    // its order.
    std::string offered(const char* hid, int pos, int posType) const
    {
        std::string uids;
        for (const Ref<EquipVO>& piece : store.findEquipByHidAndPos(hid, pos, posType))
            uids += piece->uid;
        return uids;
    }

    EquipManager& store;
};

TEST_F(Equipment, MessagesChangeThePieces)
{
    int changes = 0, sizes = 0;
    store.on(EquipManager::EQUIPMENT_CHANGE_EVENT, &store, [&](Event&) { ++changes; });
    // Adds 1 to the size each time, so that the sum also tells how often the event came: 21 is one
    // event that carries 20.
    store.on(EquipManager::STORE_MAX_SIZE_CHANGE_EVENT, &store, [&](Event& event) { sizes += 1 + event.data.toInt(); });

    list(R"({"maxSize":20,"list":[{"uid":"a","eid":1,"qlv":2},{"uid":"b","eid":3,"qlv":1}]})");
    EXPECT_EQ(store.equipStoreMaxSize, 20);
    EXPECT_EQ(sizes, 21);
    EXPECT_EQ(store.findEquipByUid("a")->name, "Bat");
    EXPECT_TRUE(store.hasEquipByPos(EquipmentPosType::HEAD));
    EXPECT_FALSE(store.hasEquipByPos(EquipmentPosType::GEAR));

    // Held from before the update, so that the checks below can tell a changed object from a
    // replaced one.
    const Ref<EquipVO> bat = store.findEquipByUid("a");
    list(R"({"del":"b","update":[{"uid":"a","hid":"h","pos":1}]})");
    EXPECT_EQ(store.equips.size(), 1u);
    EXPECT_EQ(bat->hid + std::to_string(bat->pos), "h1"); // the same object, with what wasn't sent kept
    EXPECT_EQ(bat->qlv, 2);
    // A whole list counts as one change, as the empty one below shows; the removal and the update
    // in a single message make up the other two.
    EXPECT_EQ(changes, 3);
    list(R"({"list":[]})");
    EXPECT_EQ(changes, 4);
    list(R"({"maxSize":0})");
    // Zero is a size like any other and must not be taken for a missing field. A size alone does
    // not count as a change of the pieces.
    EXPECT_EQ(store.equipStoreMaxSize, 0);
    EXPECT_EQ(changes, 4);
}

TEST_F(Equipment, ASlotIsOfferedWhatTheHeroCanTake)
{
    list(R"({"list":[{"uid":"a","eid":1,"hid":"h","pos":1},{"uid":"b","eid":2,"hid":"h","pos":1},{"uid":"c","eid":1},
                     {"uid":"d","eid":3,"hid":"other","pos":3},{"uid":"e","eid":4,"hid":"h","pos":5},{"uid":"f","eid":3}]})");
    // Offered are the pieces in this very slot and those that no hero wears. So d, worn by another
    // hero, is missing from the head slot further down.
    EXPECT_EQ(offered("h", 1, EquipmentPosType::WEAPON), "abc");
    EXPECT_EQ(offered("h", 2, EquipmentPosType::WEAPON), "bc"); // a weapon for both hands is in this one, too
    EXPECT_EQ(offered("h", 3, EquipmentPosType::HEAD), "f");
    EXPECT_EQ(offered("h", 5, EquipmentPosType::GEAR), "e");
    EXPECT_EQ(offered("h", 6, EquipmentPosType::GEAR), "");
}

TEST_F(Equipment, RecipesTakeTheBestUnitsInTheirOrder)
{
    // No materials have arrived yet. A recipe without materials can be made even so, while an
    // unknown piece cannot.
    EXPECT_EQ(store.getStuffNum(1, 2), 0);
    EXPECT_FALSE(canCraft(1));
    EXPECT_TRUE(canCraft(3));
    EXPECT_FALSE(canCraft(99));
    // A negative number in "qualities" marks a place that stayed empty, with the quality it asks
    // for.
    const struct {
        const char* stock;
        int eid;
        bool enough;
        const char* qualities;
    } cases[] = {
        {R"([{"id":1,"quality":2,"count":1},{"id":1,"quality":5,"count":1}])", 1, true, "5 2 "},
        {R"([{"id":1,"quality":2,"count":1},{"id":1,"quality":1,"count":1}])", 1, false, "2 -2 "},
        {R"([{"id":1,"quality":3,"count":1},{"id":1,"quality":1,"count":1}])", 2, false, "3 -3 "},
        {R"([{"id":1,"quality":7,"count":9}])", 1, false, "-2 -2 "},
    };
    for (const auto& c : cases) {
        stock(c.stock);
        EXPECT_EQ(canCraft(c.eid), c.enough) << c.stock;
        std::string qualities;
        for (const Ref<MaterialVO>& place : store.fillRecipe(c.eid))
            qualities += std::to_string(place->count ? place->quality : -place->quality) + " ";
        EXPECT_EQ(qualities, c.qualities) << c.stock;
    }
    // The stock of the last case fills no place, yet empty places still have their icon and a uid
    // of their own.
    EXPECT_EQ(store.fillRecipe(1)[0]->icon, 5);
    EXPECT_NE(store.fillRecipe(1)[0]->uid, store.fillRecipe(1)[1]->uid);
}

TEST_F(Equipment, MaterialsAreCountedByQualityOrInAll)
{
    stock(R"([{"id":1,"quality":3,"count":4},{"id":2,"quality":3,"count":9},{"id":1,"quality":1,"count":2}])");
    EXPECT_EQ(store.getStuffNum(1, 3), 4);
    // Quality 0 asks for the sum over the qualities, here 4 + 2.
    EXPECT_EQ(store.getStuffNum(1, 0), 6);
    EXPECT_EQ(store.getStuffNum(1, 2), 0);
    EXPECT_TRUE(store.getStuff(1, 2).isNull());
    EXPECT_EQ(EquipManager::getMaterialCombineQuality(13), std::pair(1, 3));
    // The last digit is the quality and the rest the id, so ids of two digits work as well.
    EXPECT_EQ(EquipManager::getMaterialCombineQuality(126), std::pair(12, 6));
}

TEST_F(Equipment, OnlyAnotherAccountLosesSightOfTheMaterials)
{
    App::accountData->uid = "me";
    // The manager has to see the account once, so that the next reset can recognise it as the
    // same.
    managers.reset();
    stock(R"([{"id":1,"quality":3,"count":4}])");
    list(R"({"maxSize":20,"list":[{"uid":"a","eid":1}]})");
    managers.reset();
    EXPECT_TRUE(store.equips.empty());
    EXPECT_EQ(store.equipStoreMaxSize, 0);
    // The same account loses its pieces and the store's size but keeps the materials.
    EXPECT_EQ(store.getStuffNum(1, 3), 4);
    App::accountData->uid = "other";
    managers.reset();
    EXPECT_TRUE(store.stuff.isNull());
}

TEST_F(Equipment, QualityMultipliesAllButTheRange)
{
    const EquipStats bat(1, 3);
    // Quality 3 picks the third factor, 1.5, and 11 * 1.5 = 16.5.
    EXPECT_EQ(bat.attack, 16.5);
    EXPECT_EQ(EquipStats::up(bat.attack), 17);
    // Rounding up must forgive the tiny excess of floating-point arithmetic, or the player would
    // see 12.
    EXPECT_EQ(EquipStats::up(11 * 1.1 - 1.1), 11); // 11.000000000000002
    // The mean of 3 and 4 is 3.5, times 1.5 is 5.25, rounded up.
    EXPECT_EQ(bat.dps(), 6);                       // 5.25
    EXPECT_EQ(bat.range, 4);
    // 0.05 times 1.2, the factor of quality 2, as a percentage.
    EXPECT_EQ(EquipStats(1, 2).troopLoadText(), "6.00%");
    EXPECT_EQ(EquipStats(1, 0).attack, 0); // there is no such quality
    EXPECT_EQ(EquipStats(99, 1).attack, 0);
}

} // namespace
