/*
 * Checks how the client turns keys, numbers, times and chat lines into the text that a player
 * sees. Lookups go by two globals, App::database for the tables and App::lang for the column, so a
 * test sets these first and then calls the static helpers. Where a test leaves the language alone,
 * it expects English. The tables are small JSON literals that hold just the rows a case needs.
 */
#include <cmath>
#include <regex>

#include "ClientTest.h"
#include "client/globals/LocalData.h"
#include "client/utils/Localization.h"
#include "client/utils/StringUtil.h"
#include "client/utils/UUID.h"
#include "client/utils/Utils.h"
#include "runtime/data/Json.h"

using namespace game;

namespace {

class TextTest : public ClientTest {
protected:
    // Replaces the whole database, so tables of an earlier call are gone. The result of the parse
    // is dereferenced unchecked: the JSON has to be valid.
    static void load(const char* json) { App::database = *json::read(json); }
};

TEST_F(TextTest, KeysAreShownUntilTheDatabaseIsThere)
{
    EXPECT_EQ($("Total Traps:{0}/{1}", 3, 10), "Total Traps:3/10");
    EXPECT_EQ(Msg("{0}", true), "true");
    // Unlike $ and Msg, which fill a key that has no record, MsgFormat gives it back with its
    // placeholder untouched.
    EXPECT_EQ(Utils::MsgFormat("%(a)s", Value::object({{"a", 1}})), "%(a)s");
    EXPECT_EQ(Localization::getString("正在连接服务器..."), "Connecting...");
    App::lang = "de";
    EXPECT_EQ(Localization::getString("Cancel"), "Abbrechen");
    EXPECT_EQ(Localization::getString("unknown"), "unknown");
}

TEST_F(TextTest, EveryStartUpTextIsThereInEveryLanguage)
{
    for (const char* lang : {"zh-CN", "zh-TW", "en", "ru", "de", "fr", "es", "pt", "tr", "it"}) {
        App::lang = lang;
        for (const char* key :
             {"正在连接服务器...", "正在加载游戏资源...", "正在检查更新...", "正在获取游戏数据...", "正在登录游戏...", "注意",
              "OK", "Cancel", "你确定要关闭游戏吗？", "游戏有新版本，请到应用商店更新！", "服务器正在维护，请稍候再试！",
              "您当前的网络连接异常！请检查您的网络设置，并重新启动游戏！"})
            EXPECT_NE(Localization::getString(key), "") << lang << ": " << key;
    }
}

TEST_F(TextTest, LooksUpAndFills)
{
    load(
        R"({"word":{"records":[{"word":"a","en":"old"},{"word":"a","en":"{0} and {0}, {1}\\n2\\n3"},{"word":"b","de":"B"},{"word":"c","en":""}]},
             "msg":{"records":[{"msg":"m","en":"x\\ny {0}"},{"msg":"n","en":"%(who)s has %(num)d"}]}})");
    // The later of two records with the same key wins. Just the first backslash-n of a word
    // becomes a line break, and Msg below converts none.
    EXPECT_EQ($("a", 1.5, "z"), "1.5 and 1.5, z\n2\\n3");
    EXPECT_EQ($("b", 1), ""); // no text in this language
    EXPECT_EQ(Localization::word("b", {}, "de"), "B");
    EXPECT_EQ($("c"), "");
    EXPECT_EQ($("new {0}", 2.0), "new 2");
    // Arguments go in one after another: {0} becomes "{1}", which the second argument then fills,
    // so "x" stands in all three places.
    EXPECT_EQ($("a", "{1}", "x"), "x and x, x\n2\\n3");
    EXPECT_EQ(Msg("m", 7), "x\\ny 7");
    EXPECT_EQ(Utils::MsgFormat("n", *json::read(R"({"who":"Ann","num":"7.9"})")), "Ann has 7");

    load(R"({"word":{"records":[{"word":"a","en":"newest"}]}})");
    EXPECT_EQ($("a"), "newest");
}

TEST_F(TextTest, FillsNamedPlaceholders)
{
    // Here inserted text isn't scanned again: "%(a)d" inside b stays as it is. A missing name
    // gives nothing for s and 0 for d and f, hence "[00]".
    const Value values = *json::read(R"({"a":7.9,"b":"x%(a)d","_1":-0.5})");
    const struct {
        const char* format;
        const char* text;
    } cases[] = {
        {"%(a)d %(a)f %(a)s %(a)d", "7 7.9 7.9 7"},
        {"[%(none)s%(none)d%(none)f]", "[00]"},
        {"%(b)s!", "x%(a)d!"},
        {"100% %(a)x %(a %(a)", "100% %(a)x %(a %(a)"},
        {"%%(_1)f%()s", "%-0.5"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Utils::strfmt(c.format, values), c.text) << c.format;
}

TEST_F(TextTest, ShowsTimes)
{
    // Part of a second counts as a whole one: 59.2 becomes 60, shown as a minute. Hours run on
    // past a day, and negative or NaN input shows as zero.
    const struct {
        double seconds;
        const char* text;
    } cases[] = {{59.2, "00:01:00"}, {3661, "01:01:01"},         {360000, "100:00:00"},
                 {-5, "00:00:00"},   {std::nan(""), "00:00:00"}, {0, "00:00:00"}};
    for (const auto& c : cases)
        EXPECT_EQ(Utils::Int2Time(c.seconds), c.text);
    EXPECT_EQ(StringUtil::secondFormat(3661), "01:01:01");
    EXPECT_EQ(StringUtil::secondFormat(45), "00:00:45");
    EXPECT_EQ(Utils::Int2FuzzyTime(-30), "1分钟前");
    EXPECT_EQ(Utils::Int2FuzzyTime(30), "1分钟前");
    EXPECT_EQ(Utils::Int2FuzzyTime(7200), "2小时前");
    EXPECT_EQ(Utils::Int2FuzzyTime(90000), "1天前");
}

TEST_F(TextTest, ShowsNumbers)
{
    // The unit is chosen before rounding, so 999999 is 1000.0K and not 1.0M. Halves go up (1.25 to
    // 1.3K), and negative thousands aren't shortened. The last number is slightly more than 1914
    // in binary, which mustn't show.
    const struct {
        double number;
        const char* full;
        const char* brief;
    } cases[] = {{1000, "1,000", "1.0K"},        {999, "999", "999"},
                 {-1234, "-1,234", "-1234"},     {0, "0", "0"},
                 {1234567, "1,234,567", "1.2M"}, {1234.5, "1,234.5", "1.2K"},
                 {1250, "1,250", "1.3K"},        {-0.25, "-0.25", "0"},
                 {999999, "999,999", "1000.0K"}, {2.5e9, "2,500,000,000", "2.5G"},
                 {1740 * 1.1, "1,914", "1.9K"}};
    for (const auto& c : cases) {
        EXPECT_EQ(Utils::numFormat(c.number), c.full);
        EXPECT_EQ(Utils::numFormat2String(c.number), c.brief);
    }
    EXPECT_EQ(Utils::numFormat2String(2000000, 0), "2M");
    EXPECT_EQ(Utils::addZero(7), "0007");
    EXPECT_EQ(Utils::addZero(12, 2), "12");
    // A number with more digits than the width gives an empty text, not a cut one.
    EXPECT_EQ(Utils::addZero(12, 1), "");
    for (int i = 0; i < 100; ++i) {
        const int n = Utils::ranRange(1, 3);
        EXPECT_TRUE(n >= 1 && n <= 3);
    }
}

TEST_F(TextTest, RefusesNamesWithListedWords)
{
    // Words match anywhere and in either case, Cyrillic included, so "Badger" is refused for
    // "bad". The fifth record has no English text and ends the English list.
    load(R"({"keyWord":{"records":[{"en":"0"},{"en":"("},{"en":"bad"},{"en":"СТОП"},{"ru":"x"},{"en":"late"}]}})");
    EXPECT_FALSE(Utils::checkStrValidity("a Badger"));
    EXPECT_FALSE(Utils::checkStrValidity("стоп"));
    EXPECT_TRUE(Utils::checkStrValidity("late")); // after the first gap
    EXPECT_TRUE(Utils::checkStrValidity("a b"));
    EXPECT_FALSE(Utils::checkStrValidity("a b", true));
    EXPECT_FALSE(Utils::checkStrValidity("a\u3000b", true));
    App::lang = "ru";
    EXPECT_TRUE(Utils::checkStrValidity("x")); // this language isn't filtered
}

TEST_F(TextTest, ReplacesListedWordsInChat)
{
    // The first record has a number for each language, and the results differ with it. With 0, a
    // listed word must stand alone and takes the spaces beside it along, so in "bad bad" the
    // second has lost its boundary and stays. With 1, the whole run of letters around it becomes a
    // star and the spaces stay. With 2, or without a column, nothing is replaced. The entry "(" is
    // no valid pattern and mustn't break the others.
    load(
        R"({"keyWord":{"records":[{"en":"0","de":"1","ru":"2"},{"en":"bad","de":"bad","ru":"bad"},{"en":"("},{"en":"a.c","de":"a.c"}]}})");
    const struct {
        const char* lang;
        const char* text;
        const char* shown;
    } cases[] = {
        {"en", "BAD", "*"},
        {"en", "so bad it is", "so*it is"},
        {"en", "badly", "badly"},
        {"en", "bad day", "*day"},
        {"en", "my bad", "my*"},
        {"en", "abc", "*"},
        {"en", "bad bad", "*bad"},
        {"en", "fine", "fine"},
        {"de", "so badly it", "so * it"},
        {"de", "a BADbad b xbad", "a * b *"},
        {"de", "城bad城", "*"},
        {"ru", "bad", "bad"},
        {"it", "bad", "bad"},
    };
    for (const auto& c : cases) {
        App::lang = c.lang;
        EXPECT_EQ(Utils::repleaceInvalidStr(c.text), c.shown) << c.lang << ": " << c.text;
    }
    App::lang = "de";
    // The listed word ends a run of 20,002 letters. A matcher that recursed for each letter could
    // exhaust the stack here.
    const std::string endless(20000, 'b');
    EXPECT_EQ(Utils::repleaceInvalidStr(endless + "ad"), "*");
}

TEST_F(TextTest, IdsDiffer)
{
    const std::string id = UUID::create();
    EXPECT_TRUE(std::regex_match(id, std::regex("[0-9A-F]{8}(-[0-9A-F]{4}){3}-[0-9A-F]{12}"))) << id;
    EXPECT_NE(id, UUID::create());
}

} // namespace
