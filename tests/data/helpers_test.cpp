/*
 * Tests the small helpers for numbers, text, hashes, patterns and files, mostly with tables of
 * input and expected result. The cases sit at the edges: halves that doubles cannot hold, values
 * beyond the integer range, broken UTF-8 and paths that lead out of their folder. The file tests
 * share a fixture that builds two roots in a temporary folder, with a file beside them that must
 * stay out of reach.
 */
#include <cmath>
#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>
#include <sys/stat.h>

#include "TempFolder.h"
#include "runtime/data/Files.h"
#include "runtime/data/Hash.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Patterns.h"
#include "runtime/data/Text.h"

using namespace rt;

namespace {

TEST(Numbers, RoundsHalvesAwayFromZero)
{
    // Rounding goes by the decimal number that was meant: 1.005 is stored slightly too small and
    // still gives 1.01, and 0.29 * 100, stored just below 29, gives 29.00. A result of zero loses
    // its minus sign.
    const struct {
        double n;
        int decimals;
        const char* text;
    } cases[] = {
        {1.25, 1, "1.3"},        {-1.25, 1, "-1.3"},       {0.5, 0, "1"},      {2.5, 0, "3"},
        {999.999, 1, "1000.0"},  {9.96, 1, "10.0"},        {1.005, 2, "1.01"}, {0.29 * 100, 2, "29.00"},
        {-0.04, 1, "0.0"},       {7, 2, "7.00"},           {1e21, 2, "1e+21"}, {99.95, 1, "100.0"},
        {0.1 + 0.2, 3, "0.300"}, {std::nan(""), 1, "NaN"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(num::fixed(c.n, c.decimals), c.text);
    EXPECT_EQ(num::round(-2.5), -3);
    EXPECT_EQ(num::toInt(0.29 * 100), 28); // cut, not mended
    // Binary noise must not shift a whole percent. 0.29 * 100 falls just under 29 and 0.07 * 100
    // just over 7, but neither may show as 28% or 8%. Real fractions do count: 0.2999 is cut to
    // 29% and 0.071 goes up to 8%.
    for (int i = 0; i <= 1000; ++i) {
        EXPECT_EQ(num::percent(i / 100.0), std::to_string(i) + "%");
        EXPECT_EQ(num::percentUp(i / 100.0), std::to_string(i) + "%");
        EXPECT_EQ(num::whole(i * 1.2 / 1.2), i);
    }
    EXPECT_EQ(num::percent(0.2999), "29%");
    EXPECT_EQ(num::percentUp(0.071), "8%");
    EXPECT_EQ(num::whole(-2.7), -2);
    EXPECT_DOUBLE_EQ(num::roundUpThousandth(750.0 / 640), 1.172);
}

TEST(Numbers, ShowsAndReads)
{
    // The plain form reaches from 0.000001 up to below 1e21; outside that the exponent is shown.
    // Reading the text has to give back exactly the same double.
    const struct {
        double n;
        const char* text;
    } cases[] = {{0.1, "0.1"},    {100000, "100000"},     {1e20, "100000000000000000000"},
                 {1e21, "1e+21"}, {0.000001, "0.000001"}, {1.5e-7, "1.5e-7"},
                 {-3, "-3"},      {1e100, "1e+100"},      {-1e-10, "-1e-10"}};
    for (const auto& c : cases) {
        EXPECT_EQ(num::shortest(c.n), c.text);
        EXPECT_EQ(num::parse(c.text), c.n);
    }
    EXPECT_EQ(num::withCommas(1234567.9), "1,234,567");
    EXPECT_EQ(num::withCommas(-123), "-123");
    EXPECT_EQ(num::withCommas(-123456), "-123,456");

    // Too large or too small is not an error when reading: the result is infinity or 0.
    EXPECT_EQ(num::parse("1e999"), HUGE_VAL);
    EXPECT_EQ(num::parse("1e-999"), 0);
    EXPECT_EQ(num::parseDigits("0042"), 42);
    EXPECT_EQ(num::parseDigits("99999999999999999999"), 2147483647);
    // Signs, spaces and letters make the whole text count as 0, even if digits stand in it.
    for (const char* text : {"", "-5", "5x", " 5", "x"})
        EXPECT_EQ(num::parseDigits(text), 0) << text;
    EXPECT_EQ(num::sum(INT32_MIN, -1), INT32_MIN);
    // The limit applies to the total, not to each step. Clamping after the first two would leave
    // INT32_MAX - 5, whereas the full sum is still above INT32_MAX.
    EXPECT_EQ(num::sum(INT32_MAX, INT32_MAX, -5), INT32_MAX);
    // Mixed signs must be added in a wide signed type; in unsigned arithmetic -7 would wrap round.
    EXPECT_EQ(num::sum(2, 3u, -7), -2);
    EXPECT_EQ(num::saturate(std::nan("")), 0);
    EXPECT_EQ(num::toInt64(1e30), INT64_MAX);
    EXPECT_EQ(num::toInt64(std::nan("")), 0);
}

TEST(Text, CountsAndCutsUtf16Units)
{
    const char* text = "a城😀b";
    // The emoji is one character but two UTF-16 units, so the length is 1 + 1 + 2 + 1 = 5.
    EXPECT_EQ(text::length(text), 5u);
    // Half of a pair is left out: 3 units from 0 end within the emoji and give only the two
    // characters before it, and a start at 3 skips to "b". A start beyond the end gives an empty
    // text.
    const struct {
        std::size_t from, count;
        const char* part;
    } cases[] = {{0, 2, "a城"}, {0, 3, "a城"}, {0, 4, "a城😀"},
                 {2, 2, "😀"},   {2, 1, ""},    {3, 9, "b"},
                 {1, 0, ""},    {9, 1, ""},    {1, std::string::npos, "城😀b"}};
    for (const auto& c : cases)
        EXPECT_EQ(text::sub(text, c.from, c.count), c.part) << c.from << ", " << c.count;
    for (const std::string broken : {"\x80\x80", "\xf0", "a\xf0\x9f", "\xc0\xaf"}) {
        EXPECT_LE(text::length(text::sub(broken, 1)), text::length(broken));
        EXPECT_FALSE(text::repair(broken).empty());
    }
    // Each broken byte is replaced by itself, so the cut sequence at the end gives two marks.
    EXPECT_EQ(text::repair("a\xff城\xe5\x9f"), "a\uFFFD城\uFFFD\uFFFD");
}

TEST(Text, SplitsAndJoins)
{
    using Parts = std::vector<std::string>;
    EXPECT_EQ(text::split("a,,b,", ","), (Parts{"a", "", "b", ""}));
    // An empty text is one empty part, not none. An empty separator splits into characters, not
    // bytes.
    EXPECT_EQ(text::split("", ","), Parts{""});
    EXPECT_EQ(text::split("a城", ""), (Parts{"a", "城"}));
    EXPECT_EQ(text::join({"a", "b"}, "::"), "a::b");
    // The inserted text contains what is sought, so the search must go on behind it or it would
    // not end.
    EXPECT_EQ(text::replaceAll("{0} {0}", "{0}", "{0}x"), "{0}x {0}x");
    EXPECT_EQ(text::replaceAll("abc", "", "x"), "abc");
    EXPECT_EQ(text::trim(" \t a b\n"), "a b");
}

TEST(Hash, MatchesItsStandard)
{
    EXPECT_EQ(hash::sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(hash::sha1(""), "da39a3ee5e6b4b0d3255bfef95601890afd80709");
}

TEST(Pattern, FindsAndReplacesWhateverTheCase)
{
    const auto word = Pattern::compile("стоп|stop");
    ASSERT_TRUE(word);
    EXPECT_TRUE(word->matches("now СТОП!"));
    EXPECT_FALSE(word->matches("sto p"));
    // The replacement is taken literally; $0 does not stand for the match.
    EXPECT_EQ(word->replaceAll("Stop stop СтоП.", "$0*"), "$0* $0* $0*.");
    const std::string many = std::string(500, 's');
    EXPECT_EQ(Pattern::compile("s")->replaceAll(many, "xyz").size(), 1500u);
}

TEST(Pattern, BadAndCostlyExpressionsEnd)
{
    for (const char* bad : {"(", "[a", "*", "a{2,1}", "\\C", "\xff"})
        EXPECT_FALSE(Pattern::compile(bad)) << bad;
    const std::string text = std::string(4000, 'a') + "!";
    // The nested repeats can divide the 4000 letters in a vast number of ways, and "!" makes all
    // of them fail. The search has to give up, which counts as no match and leaves the text
    // unchanged.
    const auto slow = Pattern::compile("(a+a+)+$");
    ASSERT_TRUE(slow);
    EXPECT_FALSE(slow->matches(text));
    EXPECT_EQ(slow->replaceAll(text, "*"), text);
    // The pattern would match here, but text that is not valid UTF-8 comes back as it was.
    EXPECT_EQ(Pattern::compile("a")->replaceAll("a\xff", "b"), "a\xff");
}

class FilesTest : public testing::Test {
protected:
    void SetUp() override
    {
        Files::setRoots(folder + "/app", folder + "/cache");
        std::filesystem::create_directories(folder + "/app/config");
        std::ofstream(folder + "/app/config/a.xml") << "<a/>";
        std::ofstream(folder + "/secret") << "s";
    }

    // Has to come before folder, whose initial value is read from it.
    const TempFolder temp;
    const std::string folder = temp.path;
};

TEST_F(FilesTest, StaysInsideItsFolders)
{
    using Root = Files::Root;
    EXPECT_EQ(Files::read(Root::Application, "config/a.xml"), "<a/>");
    EXPECT_TRUE(Files::exists(Root::Application, "config"));
    EXPECT_FALSE(Files::read(Root::Application, "config"));
    using namespace std::string_literals;
    // A ".." is refused even where it stays inside, as in "config/..". The s suffix keeps the part
    // behind the zero byte, which a C string would hide.
    for (const std::string& path : {"../secret"s, "config/../../secret"s, ".."s, folder + "/secret", "config/.."s, "a\0/../x"s}) {
        EXPECT_FALSE(Files::read(Root::Application, path)) << path;
        EXPECT_FALSE(Files::exists(Root::Application, path)) << path;
        EXPECT_FALSE(Files::write(path, "x")) << path;
        EXPECT_FALSE(Files::remove(path)) << path;
        EXPECT_EQ(Files::resolve(Root::Cache, path), "");
    }
    EXPECT_TRUE(Files::exists(Root::Application, "config/..a") == false);
}

TEST_F(FilesTest, ReplacesInOneStepAndLists)
{
    using Root = Files::Root;
    EXPECT_TRUE(Files::write("deep/er/b", "one"));
    EXPECT_TRUE(Files::write("deep/er/b", "two", true));
    EXPECT_TRUE(Files::write("deep/er/a", ""));
    EXPECT_EQ(Files::read(Root::Cache, "deep/er/b"), "two");
    EXPECT_EQ(Files::read(Root::Cache, "deep/er/a"), "");
    struct stat facts {};
    ASSERT_EQ(stat((folder + "/cache/deep/er/b").c_str(), &facts), 0);
    // The mask drops the file type; what remains is reading and writing for the owner alone.
    EXPECT_EQ(facts.st_mode & 0777, 0600u);

    std::ofstream(folder + "/cache/deep/er/.hidden") << "h";
    const auto entries = Files::list(Root::Cache, "deep/er");
    // The hidden file is left out, and "a" comes first although "b" was written before it.
    ASSERT_EQ(entries.size(), 2u);
    EXPECT_EQ(entries[0].name, "a");
    EXPECT_TRUE(Files::list(Root::Cache, "deep")[0].folder);
    EXPECT_TRUE(Files::list(Root::Cache, "none").empty());

    EXPECT_FALSE(Files::write("deep", "a folder stands there"));
    EXPECT_FALSE(Files::write("deep/er/b/c", "a file stands there"));
    // The failed write below "b" has left its content alone.
    EXPECT_EQ(Files::read(Root::Cache, "deep/er/b"), "two");
    EXPECT_TRUE(Files::remove("deep/er/b"));
    EXPECT_FALSE(Files::remove("deep/er/b"));
}

} // namespace
