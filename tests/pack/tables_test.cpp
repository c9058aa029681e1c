/*
 * Tests the way from a table's text to its records: formulas in cells, the two layouts of table
 * files, and the texts with their languages. The fixture writes each text to a temporary file,
 * reads it with one fixed shape and compares whole records as JSON, so missing columns and their
 * order count too. Translations found on the way gather in a Texts object that lives as long as
 * the test.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "../../tools/pack/Formula.h"
#include "../../tools/pack/Source.h"
#include "../../tools/pack/Tables.h"
#include "TempFolder.h"
#include "runtime/data/Json.h"

using rt::Value;

TEST(Formula, WorksOutSums)
{
    const struct {
        const char *cell, *expected;
    } cases[] = {
        {"{1+2*3}", "7"},
        {"{(1+2)*3-2^3/4}", "7"},
        {"{0.1*n}", "0.3"},
        {"{id*100+r};x", "702;x"},
        {"{floor((n+4)/4)}", "1"},
        {"{~1234.5}", "1230"},
        {"{~12.34}", "12"},
        {"{~1.2345}", "1.23"},
        {"{;floor(n/21)}", "0;0;0;0;0;0;0;0;0;0;0;0;0;0;0;0;0;0;0;0;1"},
        {"Help {0} with {1}", "Help {0} with {1}"},
    };
    for (const auto& [cell, expected] : cases)
        EXPECT_EQ(fillFormulas(cell, {3, 2, 7}), expected) << cell;
    EXPECT_THROW(fillFormulas("{1+}", {}), std::runtime_error);
    EXPECT_THROW(fillFormulas("{wood}", {}), std::runtime_error);
}

class TableFile : public testing::Test
{
protected:
    Value read(const std::string& text)
    {
        const std::string path = folder_.at("table.txt");
        source::write(path, text);
        return readTable(path, shape_, texts_);
    }

    std::string row(const Value& table, int place) { return rt::json::write(table["records"].at(place)); }

    TempFolder folder_;
    // Only "needs" becomes a list and "id" a number; the costs stay text even when they look like
    // numbers.
    TableShape shape_{"house",
                      {{"id", CellType::Int},
                       {"name", CellType::Key},
                       {"cost_1", CellType::Text},
                       {"cost_2", CellType::Text},
                       {"cost_3", CellType::Text},
                       {"needs", CellType::List}}};
    Texts texts_;
};

TEST_F(TableFile, HasRowsWithFamiliesAndRepeatedIds)
{
    // A slash parts the cells of a family, and the last one serves the remaining members. There n
    // is the member's number and r the place within the repeated ids, from 1: cost_3 of id 6 is
    // 3*10+2 = 32.
    const Value table = read("# comment\n"
                             "id | cost_1..3 | needs\n"
                             "5..6 | 1 / {n*10+r} | 3,4   # twice\n"
                             "9 | / 2 |\n");
    EXPECT_EQ(row(table, 0), R"({"id":5,"name":"","cost_1":"1","cost_2":"21","cost_3":"31","needs":[3,4]})");
    EXPECT_EQ(row(table, 1), R"({"id":6,"name":"","cost_1":"1","cost_2":"22","cost_3":"32","needs":[3,4]})");
    EXPECT_EQ(row(table, 2), R"({"id":9,"name":"","cost_1":"","cost_2":"2","cost_3":"2","needs":[]})");
    // The hash leads from an id to the record's place, counted from 0 after ranges are spread out.
    EXPECT_EQ(table["recordHash"]["9"].toInt(), 2);
}

TEST_F(TableFile, HasCardsThatShareCells)
{
    // Values under [*] go to every card that doesn't set its own, so card 1 gets the 7 and card 2
    // keeps its 8. A sparse table leaves out columns that nobody filled.
    const Value table = read("sparse\n[*]\ncost_1 = 7\n[1]\nname = Hut\nname:zh-CN = 小屋\n[2]\ncost_1 = 8\n");
    EXPECT_EQ(row(table, 0), R"({"id":1,"name":"Hut","cost_1":"7"})");
    EXPECT_EQ(row(table, 1), R"({"id":2,"cost_1":"8"})");

    const Value words = texts_.wordTable();
    ASSERT_EQ(words["records"].size(), 1u);
    const Value& hut = words["records"].at(0);
    EXPECT_EQ(hut["word"].toText(), "Hut");
    EXPECT_EQ(hut["zh-CN"].toText(), "小屋");
    EXPECT_EQ(hut["ru"].toText(), "Hut");
}

TEST_F(TableFile, TellsWhereItIsWrong)
{
    // In turn an unknown column, a missing cell, a word where numbers belong, and an id used
    // twice.
    for (const char* text : {"id | nothing\n1 | 2\n", "id | name\n1\n", "id | needs\n1 | x\n", "id | name\n1 | a\n1 | b\n"})
        try {
            read(text);
            ADD_FAILURE() << text;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find("table.txt:"), std::string::npos) << error.what();
        }
}

TEST(Texts, CompletesLanguages)
{
    Texts texts;
    texts.add("仓库", "en", "Storage");
    texts.add("Storage", "de", "Lager"); // serves all keys that are shown so
    texts.add("仓库", "fr", "Entrepôt");
    const Value table = texts.wordTable();
    // "Storage" is the English text of the first key, so its German text lands in that key's row
    // and makes no second one.
    ASSERT_EQ(table["records"].size(), 1u);
    const Value& row = table["records"].at(0);
    EXPECT_EQ(row["zh-CN"].toText(), "仓库");
    EXPECT_EQ(row["zh-TW"].toText(), "倉庫");
    EXPECT_EQ(row["de"].toText(), "Lager");
    EXPECT_EQ(row["fr"].toText(), "Entrepôt");
    // A language without a text of its own shows the English one, but is still counted as missing.
    EXPECT_EQ(row["it"].toText(), "Storage");
    EXPECT_EQ(texts.missing().size(), 5u);
    EXPECT_EQ(texts.missing().front(), "no text in ru for \"仓库\"");
    // A second, different text for the same key and language is refused.
    EXPECT_THROW(texts.add("仓库", "en", "Barn"), std::runtime_error);
}
