/*
 * Checks the readers and writers for JSON, AMF3, zlib and XML with good input, broken input and
 * input built to cost too much. A reader answers with a value or with nothing, so refusal is
 * tested as a false result. JSON text also serves as the readable form in which decoded AMF3
 * values are compared. Round trips tie each writer to its reader.
 */
#include <gtest/gtest.h>

#include "runtime/data/Amf3.h"
#include "runtime/data/Json.h"
#include "runtime/data/Xml.h"
#include "runtime/data/Zlib.h"

using namespace rt;
using namespace std::string_literals;

namespace {

std::string repeat(std::string_view part, int times)
{
    std::string text;
    while (times-- > 0)
        text += part;
    return text;
}

TEST(Json, ReadsAnyValueAndWritesItTheSame)
{
    // The written form may differ from the text: spaces go, escapes become UTF-8 and a repeated
    // key keeps its first place but takes the last value. Numbers are doubles, so
    // 9007199254740993, which is 2^53 + 1, comes back as 2^53, while long digits inside a string
    // stay untouched.
    const struct {
        const char* text;
        const char* written;
    } cases[] = {
        {"5", "5"},
        {" -0.50 ", "-0.5"},
        {"null", "null"},
        {"\"a\\u00e9\\ud83d\\ude00\\/\"", "\"aé😀/\""},
        {R"( { "b" : [ 1 , true , null ] , "a" : "" } )", R"({"b":[1,true,null],"a":""})"},
        {R"({"a":1,"b":2,"a":3})", R"({"a":3,"b":2})"},
        {R"("\u0001\n\"\\")", R"("\u0001\n\"\\")"},
        {"12345678901234567890123", "1.2345678901234568e+22"},
        {R"([99999999999999999999,"99999999999999999999"])", R"([100000000000000000000,"99999999999999999999"])"},
        {"9007199254740993", "9007199254740992"},
    };
    for (const auto& c : cases) {
        const auto value = json::read(c.text);
        ASSERT_TRUE(value) << c.text;
        EXPECT_EQ(json::write(*value), c.written);
    }
}

TEST(Json, RefusesWhatIsNoJson)
{
    // The 300 lists are well formed and fail only for their depth, while 200 are read below. The
    // limit keeps 100000 open brackets from using up the stack.
    const std::string cases[] = {
        "",
        " ",
        "{",
        "[1,]",
        "{\"a\"}",
        "{'a':1}",
        "nul",
        "1 2",
        "\"\\x\"",
        "\"a",
        "\"\xff\"",
        "NaN",
        "01",
        "-",
        "[99999999999999999999",
        "1e999999x",
        repeat("[", 100000),
        repeat("[", 300) + repeat("]", 300),
        "\"a\nb\"",
    };
    for (const std::string& text : cases)
        EXPECT_FALSE(json::read(text)) << text.substr(0, 40);
    EXPECT_TRUE(json::read(repeat("[", 200) + repeat("]", 200)));
}

TEST(Json, WritesOnlyWhatCanBeRead)
{
    Value loop = Value::list();
    // The list now holds itself, so writing has to stop at some depth with null in the middle.
    // With n brackets on either side the length is 2n + 4, and null starts at n, which is half the
    // length less 2.
    loop.push(loop);
    const std::string endless = json::write(loop);
    EXPECT_EQ(endless.find("null"), endless.size() / 2 - 2); // it ends
    // Breaks the circle; otherwise the list would keep itself alive.
    loop.clear();
    // JSON has no NaN and no infinity, so both become null, and a byte that is not UTF-8 becomes
    // the replacement character.
    EXPECT_EQ(json::write(Value::list({0.0 / 0.0, 1 / 0.0, "\xff"})), "[null,null,\"\uFFFD\"]");
}

TEST(Amf3, ReadsEveryKindWithItsReferences)
{
    // Bytes with a zero among them need the s suffix, or the string would end at the first zero.
    // Some literals are split before a letter because a hex escape takes in every hex digit that
    // follows: "\x03" and "b" written together would be one character.
    const struct {
        const char* name;
        std::string bytes;
        const char* json;
    } cases[] = {
        {"undefined", "\0"s, "null"},
        {"flag", "\x03", "true"},
        {"integers", "\x09\x09\x01\x04\x7f\x04\x81\x00\x04\xbf\xff\xff\xff\x04\xff\xff\xff\xff"s, "[127,128,268435455,-1]"},
        {"double", "\x05\x3f\xf8\0\0\0\0\0\0"s, "1.5"},
        {"texts by reference", "\x09\x07\x01\x06\x05hi\x06\x00\x06\x01"s, R"(["hi","hi",""])"},
        {"date and bytes", "\x09\x07\x01\x08\x01\x40\x59\0\0\0\0\0\0\x0c\x05\x01\x02\x08\x02"s, R"([100,"\u0001\u0002",100])"},
        {"list with names", "\x09\x03\x03k\x04\x05\x01\x04\x07"s, R"({"k":5,"0":7})"},
        {"traits by reference",
         "\x09\x07\x01\x0a\x23\x03T\x03"
         "a\x03"
         "b\x04\x01\x04\x02\x0a\x01\x04\x03\x04\x04\x0a\x02"s,
         R"([{"a":1,"b":2},{"a":3,"b":4},{"a":1,"b":2}])"},
        {"fixed and free keys",
         "\x0a\x1b\x01\x03"
         "a\x04\x01\x03"
         "b\x02\x01"s,
         R"({"a":1,"b":false})"},
    };
    for (const auto& c : cases) {
        const auto value = amf3::read(c.bytes);
        ASSERT_TRUE(value) << c.name;
        EXPECT_EQ(json::write(*value), c.json) << c.name;
    }
}

TEST(Amf3, RefusesBrokenBytes)
{
    // Sizes in the input are only claims and must be held against the bytes that are there before
    // memory is taken for them. In the case with 250 levels the 4 MiB of zeros make each claim
    // look possible by itself, but together they would come to about a thousand million items.
    const struct {
        const char* name;
        std::string bytes;
    } cases[] = {
        {"nothing", ""},
        {"unknown kind", "\x20"},
        {"cut integer", "\x04\xff\xff"},
        {"cut double", "\x05\x3f"},
        {"text longer than the bytes", "\x06\xff\xff\xff\xffhi"},
        {"text reference", "\x06\x02"},
        {"list of 134 million items", "\x09\xff\xff\xff\xff\x01"},
        {"object reference", "\x09\x04"},
        {"list in itself", "\x09\x03\x01\x09\x00"s},
        {"traits reference", "\x0a\x05"},
        {"external class", "\x0a\x07\x03T"},
        {"too many keys", "\x0a\xff\xff\xff\xfb\x01"},
        {"object without end", "\x0a\x0b\x01\x03"
                               "a\x04\x01"},
        {"each level claims all the bytes", repeat("\x09\x81\x80\x80\x01\x01", 250) + std::string(1 << 22, '\0')},
        {"deep nesting", repeat("\x09\x03\x01", 100000)},
    };
    for (const auto& c : cases)
        EXPECT_FALSE(amf3::read(c.bytes)) << c.name;
}

TEST(Amf3, WritesWhatItReads)
{
    // AMF3 integers have 29 bits with sign. -268435456 is the least of them and 268435456 one more
    // than the greatest, so the pair tests both sides of the change to a double.
    const Value shared = Value::object({{"n", -268435456}, {"m", 268435456}, {"x", 0.25}});
    const Value value = Value::object({
        {"flag", true},
        {"none", nullptr},
        {"text", "城市"},
        {"rows", Value::list({shared, Value::list({"城市", ""}), Value::object(), Value::list()})},
        {"again", shared},
    });
    const std::string bytes = amf3::write(value);
    const auto back = amf3::read(bytes);
    ASSERT_TRUE(back);
    EXPECT_EQ(json::write(*back), json::write(value));
    // Equal JSON would not show whether the object was written twice; is() asks for the same
    // object in both places.
    EXPECT_TRUE((*back)["again"].is((*back)["rows"][0]));
    // No beginning of the bytes may pass for a whole value.
    for (std::size_t length = 0; length < bytes.size(); ++length)
        EXPECT_FALSE(amf3::read(std::string_view(bytes).substr(0, length))) << length;
    for (std::size_t at = 0; at < bytes.size(); ++at) {
        // Flips every single bit once. The result may be a value or nothing, as long as reading
        // returns.
        for (int bit = 0; bit < 8; ++bit) {
            std::string changed = bytes;
            changed[at] = static_cast<char>(changed[at] ^ 1 << bit);
            amf3::read(changed); // any answer will do
        }
    }
}

TEST(Zlib, InflatesWithinItsLimit)
{
    const std::string text = repeat("0123456789", 100000);
    const std::string packed = zlib::deflate(text);
    EXPECT_LT(packed.size(), text.size() / 100);
    EXPECT_EQ(zlib::inflate(packed), text);
    // The limit is the greatest size allowed: exactly the size passes, one byte less refuses
    // everything instead of cutting the text.
    EXPECT_EQ(zlib::inflate(packed, text.size()), text);
    EXPECT_FALSE(zlib::inflate(packed, text.size() - 1));
    EXPECT_EQ(zlib::inflate(zlib::deflate("")), "");

    std::string damaged = packed;
    // The data before it is whole, so only a comparison of the checksum can find this.
    damaged.back() ^= 1; // the checksum
    const std::string cases[] = {"",     "x", "plain text, long enough", packed.substr(0, packed.size() / 2), packed.substr(2),
                                 damaged};
    for (const std::string& bytes : cases)
        EXPECT_FALSE(zlib::inflate(bytes));
}

TEST(Xml, ReadsElementsAttributesAndTexts)
{
    const auto root = Xml::parse("\xef\xbb\xbf<?xml version=\"1.0\"?><list-a v='1'><!-- no --><zh-CN>&lt;你&#22909;</zh-CN>"
                                 "<item/><other x=''/><item name=\"2\"><![CDATA[a<b]]></item></list-a>");
    ASSERT_TRUE(root);
    EXPECT_EQ(root->name(), "list-a");
    EXPECT_EQ(root->child("zh-CN").text(), "<你好");
    ASSERT_EQ(root->childrenNamed("item").size(), 2u);
    EXPECT_EQ(root->childrenNamed("item")[1]->text(), "a<b");
    // A missing child can be asked further without a check; it answers with empty texts and counts
    // as false.
    EXPECT_EQ(root->child("none").child("deeper").attribute("a"), "");
    EXPECT_FALSE(root->child("none"));

    // The texts hold "<", so the second parse succeeds only if write() escapes it again.
    const auto again = Xml::parse(root->write());
    ASSERT_TRUE(again);
    EXPECT_EQ(again->write(), root->write());
    EXPECT_EQ(again->child("zh-CN").text(), "<你好");
}

TEST(Xml, RefusesBrokenDocumentsAndReadsNothingFromOutside)
{
    const std::string cases[] = {"", "text", "<a>", "<a></b>", "<a b></a>", repeat("<a>", 50000) + repeat("</a>", 50000)};
    for (const std::string& text : cases)
        EXPECT_FALSE(Xml::parse(text)) << text.substr(0, 30);

    // The document is accepted, but its entity stays as written and the file it names is not read.
    const auto root = Xml::parse("<!DOCTYPE a [<!ENTITY x SYSTEM \"file:///etc/hostname\">]><a>&x;</a>");
    ASSERT_TRUE(root);
    EXPECT_EQ(root->text(), "&x;");
}

} // namespace
