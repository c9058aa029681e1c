/*
 * Checks the typed record classes that read JSON tables: lookup by id and by index, typed cells,
 * computed column names, translated texts and binding to App::database. The fixture installs one
 * small set of tables, and the tests read them through static calls such as RBuildings::get.
 * Lookups on one record class move a shared cursor, so their order within a test matters. The last
 * test prices time from the instantTime table.
 */
#include <cmath>

#include "ClientTest.h"
#include "client/game/city/CostData.h"
#include "client/game/item/ItemUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Json.h"

using namespace game;

namespace {

class RecordsTest : public ClientTest {
protected:
    RecordsTest()
    {
        useTables(R"({
            "buildings":[{"id":14,"name":"Farm","index":"3;4","maxLv":21.9,"cost_2":"1;2"},
                         {"id":1,"name":"Hall","maxLv":"20","select":1},{"id":-3,"name":"odd"}],
            "skillReward":[{"id":1,"effect_1":0.5,"effect_2":null}],
            "instantFood":[{"id":1,"num":4294967295,"diamond":2}],
            "garbage":[{"id":1,"condition":[1,3]}],
            "profile":[],
            "word":[{"id":1,"word":"Farm","en":"Vegetable garden","de":"Gemüsegarten"}]})");
    }
};

TEST_F(RecordsTest, OneCursorMovesAndCopiesStay)
{
    // Nothing is bound before the first lookup, so the length is 0 here and 3 after get(14).
    EXPECT_EQ(RBuildings::length(), 0);
    const RBuildings* cursor = RBuildings::get(14); // the first row has index 0
    ASSERT_TRUE(cursor);
    EXPECT_EQ(RBuildings::length(), 3);
    EXPECT_EQ(cursor->maxLv(), 21);
    // The auto copy keeps row 14, while the plain pointer above follows the cursor to row 1.
    const auto farm = RBuildings::get(14);
    EXPECT_EQ(RBuildings::get(1)->maxLv(), 20);
    EXPECT_EQ(cursor->id(), 1);
    EXPECT_EQ(farm->id(), 14);

    // A failed lookup by id or by index leaves the cursor on the row last found.
    EXPECT_FALSE(RBuildings::get(2));
    EXPECT_EQ(cursor->id(), 1);
    EXPECT_EQ(RBuildings::get(-3)->id(), -3);
    EXPECT_EQ(RBuildings::getAt(2)->id(), -3);
    EXPECT_FALSE(RBuildings::getAt(3));
    EXPECT_FALSE(RBuildings::getAt(-1));
    EXPECT_EQ(cursor->id(), -3);

    EXPECT_EQ(RProfile::recordsLength(), 0);
    EXPECT_FALSE(RProfile::get(0));
}

TEST_F(RecordsTest, MissingCellsReadByType)
{
    const auto& hall = RBuildings::get(1);
    EXPECT_EQ(hall->cityId(), 0);
    EXPECT_EQ(hall->costBase(), "");
    // A missing fractional cell reads as NaN, unlike a missing integer, which reads as 0.
    EXPECT_TRUE(std::isnan(RSkillReward::get(1)->effect_3()));
    EXPECT_EQ(RSkillReward::get(1)->effect_1(), 0.5);
    EXPECT_EQ(RInstantFood::get(1)->num(), 4294967295u);
    EXPECT_EQ(RGarbage::get(1)->condition()[1].toInt(), 3);
    EXPECT_TRUE(RGarbage::get(1)->reward_resouce().isNull());

    // The same without any row, so that a senseless id does no harm.
    EXPECT_EQ(RBuildings::get(99)->name(), "");
    EXPECT_EQ(RBuildings::get(99)->maxLv(), 0);
}

TEST_F(RecordsTest, ColumnsAreReadByComputedNames)
{
    const auto& farm = RBuildings::get(14);
    EXPECT_EQ(farm->column("cost_" + std::to_string(2)).text(), "1;2");
    EXPECT_TRUE(farm->column("cost_3").isNull());
    // Columns are those the class declares, not those in the data: no row has cost_3, and Hall
    // does have select.
    EXPECT_TRUE(RBuildings::hasColumn("cost_3"));
    EXPECT_FALSE(RBuildings::hasColumn("cost_22"));
    EXPECT_FALSE(RBuildings::hasColumn("select"));
    EXPECT_TRUE(farm->column("cost_22").isNull());
    EXPECT_EQ(farm->column("name").text(), "Vegetable garden");
    EXPECT_EQ(farm->column("maxLv").toNumber(), 21);
}

TEST_F(RecordsTest, TextsFollowTheLanguageAndRawRowsKeepTheirKeys)
{
    const auto farm = RBuildings::get(14);
    EXPECT_EQ(farm->name(), "Vegetable garden");
    // The copy was made before the switch, so the text is translated at reading. Hall has no entry
    // in word and keeps its raw name.
    App::lang = "de";
    EXPECT_EQ(farm->name(), "Gemüsegarten");
    EXPECT_EQ(RBuildings::get(1)->name(), "Hall");
    EXPECT_EQ(farm->getData()["name"].text(), "Farm");
}

TEST_F(RecordsTest, WhatIsWrittenIntoARowIsRead)
{
    // The Value shares its content with the table, so later lookups see what is set here.
    Value row = RBuildings::get(14)->getData();
    row.set("num", 7);
    row.set("maxLv", 3);
    EXPECT_EQ(RBuildings::get(14)->maxLv(), 3);
    EXPECT_EQ(RBuildings::get(14)->getData()["num"].toInt(), 7);
    row.remove("id");
    EXPECT_EQ(RBuildings::get(14)->maxLv(), 3);
    EXPECT_EQ(RBuildings::get(1)->maxLv(), 20);
}

TEST_F(RecordsTest, ATableIsBoundOnceForTheRun)
{
    EXPECT_EQ(RBuildings::get(14)->maxLv(), 21);
    // RBuildings is already bound and ignores the new database; RSound binds to it at its first
    // lookup.
    App::database = Value::object(
        {{"buildings", table(*json::read(R"([{"id":14,"maxLv":1}])"))}, {"sound", table(*json::read(R"([{"id":5}])"))}});
    EXPECT_EQ(RBuildings::get(14)->maxLv(), 21);
    EXPECT_TRUE(RSound::get(5));
}

TEST_F(RecordsTest, WithoutADatabaseNothingIsFoundOrBound)
{
    const Value database = App::database;
    // A failed binding is not remembered, so the restored database is found again below.
    for (const char* broken : {"null", "5", "{}", R"({"buildings":{"records":7}})"}) {
        App::database = *json::read(broken);
        EXPECT_FALSE(RBuildings::get(14)) << broken;
        EXPECT_FALSE(RBuildings::getAt(0)) << broken;
        EXPECT_EQ(RBuildings::recordsLength(), 0);
    }
    App::database = database;
    EXPECT_TRUE(RBuildings::get(14));

    RSound::table.unbind();
    // The hash maps ids to indices. With one record, index 1 for id 2 and index -1 for id 3 are
    // out of range.
    App::database = *json::read(R"({"sound":{"records":[{"id":1}],"recordHash":{"1":0,"2":1,"3":-1,"4":"x"}}})");
    EXPECT_TRUE(RSound::get(1));
    EXPECT_FALSE(RSound::get(2));
    EXPECT_FALSE(RSound::get(3));
}

TEST_F(RecordsTest, TimeIsPricedInBlocksAndTiers)
{
    App::database.set(
        "instantTime",
        table(*json::read(R"([{"id":1,"num":10,"diamond":1},{"id":2,"num":60,"diamond":3},{"id":3,"num":300,"diamond":10}])")));
    // Beyond the last tier, whole blocks of 300 are charged and the rest by the first tier that
    // covers it: 670 is two blocks for 20, and the remaining 70 needs the 300 tier for 10, which
    // makes 30.
    const struct {
        int seconds, price;
    } cases[] = {{-5, 0}, {0, 0}, {10, 1}, {11, 3}, {300, 10}, {301, 11}, {600, 20}, {670, 30}};
    for (const auto& c : cases)
        EXPECT_EQ(ItemUtils::calculateTime(c.seconds), c.price) << c.seconds;
    EXPECT_EQ(ItemUtils::resToOil(11, "time"), 3);
    // resToOil looks up a single tier, so 301 exceeds the table and gives 0 where calculateTime
    // gives 11.
    EXPECT_EQ(ItemUtils::resToOil(301, "time"), 0);
}

} // namespace
