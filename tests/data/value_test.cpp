/*
 * Pins down how a Value converts, compares, shares, clones and orders what it holds. The
 * conversion and comparison tests run down tables of cases, while the container tests change a
 * list or object through one handle and look at it through another, because handles refer to the
 * same contents until clone() makes separate ones. Contents and key order are mostly read off as
 * one string from json::write. One test plays random changes against a plain vector of keys that
 * serves as the model. No test depends on what another one left behind.
 */
#include <algorithm>
#include <cmath>
#include <limits>
#include <random>
#include <string>
#include <unordered_map>
#include <vector>

#include <gtest/gtest.h>

#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Value.h"

using namespace rt;

namespace {

const double kNaN = std::nan("");
const double kInfinity = std::numeric_limits<double>::infinity();

TEST(ValueConversions, AreTheSameForEveryKind)
{
    const struct {
        Value value;
        double number;
        // The fraction is dropped and the rest wraps at 32 bits: 4294967301 - 4294967296 gives 5,
        // and 2147483648 turns into the smallest integer. NaN and infinity give 0, and so does
        // 1e300, a multiple of 2^32.
        std::int32_t integer;
        // Negative numbers wrap as well: -7.9 is cut to -7, and 4294967296 - 7 is 4294967289.
        std::uint32_t natural;
        // Text counts as true as soon as it has a character, so "0" is true though the number 0 is
        // false. NaN is false; a list and even an empty object are true.
        bool flag;
        // Text comes back untouched, so " 12.5 " keeps the blanks that its number ignores. Null,
        // lists and objects give an empty text.
        const char* text;
    } cases[] = {
        {nullptr, 0, 0, 0, false, ""},
        {true, 1, 1, 1, true, "true"},
        {false, 0, 0, 0, false, "false"},
        {0, 0, 0, 0, false, "0"},
        {-0.0, 0, 0, 0, false, "0"},
        {7.9, 7.9, 7, 7, true, "7.9"},
        {-7.9, -7.9, -7, 4294967289u, true, "-7.9"},
        {4294967296.0 + 5, 4294967301.0, 5, 5, true, "4294967301"},
        {2147483648.0, 2147483648.0, std::numeric_limits<std::int32_t>::min(), 2147483648u, true, "2147483648"},
        {1e300, 1e300, 0, 0, true, "1e+300"},
        {kNaN, kNaN, 0, 0, false, "NaN"},
        {kInfinity, kInfinity, 0, 0, true, "Infinity"},
        {"", 0, 0, 0, false, ""},
        {"0", 0, 0, 0, true, "0"},
        {" 12.5 ", 12.5, 12, 12, true, " 12.5 "},
        {"12a", kNaN, 0, 0, true, "12a"},
        {"nan", kNaN, 0, 0, true, "nan"},
        {"-", kNaN, 0, 0, true, "-"},
        {"+-3", kNaN, 0, 0, true, "+-3"},
        {Value::list({1}), kNaN, 0, 0, true, ""},
        {Value::object(), kNaN, 0, 0, true, ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(json::write(c.value));
        // NaN is unequal to itself, so EXPECT_EQ would fail on just the rows that expect it.
        if (std::isnan(c.number))
            EXPECT_TRUE(std::isnan(c.value.toNumber()));
        else
            EXPECT_EQ(c.value.toNumber(), c.number);
        EXPECT_EQ(c.value.toInt(), c.integer);
        EXPECT_EQ(c.value.toUint(), c.natural);
        EXPECT_EQ(c.value.toFlag(), c.flag);
        EXPECT_EQ(c.value.toText(), c.text);
    }
}

TEST(Value, ComparesLooselyAndByIdentity)
{
    const Value list = Value::list({1});
    // It has the same contents as the other list but is a separate one: lists are equal only if
    // they are the same list.
    const Value twin = Value::list({1});
    const struct {
        Value a, b;
        // Loose equality compares 7 and "7" as numbers, but two texts by their characters, so "7"
        // and "7.0" differ. An empty text equals 0, "x" becomes NaN and equals no number, and null
        // equals neither 0 nor "".
        bool equal, same;
    } cases[] = {
        {7, "7", true, false},      {"7", "7.0", false, false},  {true, 1, true, false},   {nullptr, nullptr, true, true},
        {nullptr, 0, false, false}, {nullptr, "", false, false}, {list, list, true, true}, {list, twin, false, false},
        {"ab", "ab", true, true},   {"x", 0, false, false},      {"", 0, true, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(json::write(Value::list({c.a, c.b})));
        EXPECT_EQ(c.a.equals(c.b), c.equal);
        EXPECT_EQ(c.b.equals(c.a), c.equal);
        EXPECT_EQ(c.a.is(c.b), c.same);
        // Values that are the same must share a hash, or a map would lose them. The reverse isn't
        // asked for, since different values may collide.
        EXPECT_TRUE(!c.same || c.a.identityHash() == c.b.identityHash());
    }
    // ValueIdentity serves as both hash and comparison, so the two lists with like contents are
    // two keys.
    std::unordered_map<Value, int, ValueIdentity, ValueIdentity> rows{{list, 1}, {twin, 2}};
    EXPECT_EQ(rows.at(list), 1);
    EXPECT_EQ(rows.at(twin), 2);
}

TEST(Value, SharesListsAndObjects)
{
    Value row = Value::object({{"id", 1}});
    Value message = Value::object({{"rows", Value::list({row})}});
    // The row is changed after it went into the list, so the next check passes only if the list
    // holds the row itself and not a copy.
    row.set("select", true);
    EXPECT_TRUE(message["rows"][0]["select"].toFlag());
    // A missing key reads as null, and null can be indexed again, so a long path needs no check at
    // its steps.
    EXPECT_TRUE(message["nothing"]["below"][3].isNull());
    EXPECT_TRUE(message["rows"][-1].isNull());

    // A key that holds null is still present and counts: the size is 3 with id, select and empty.
    row.set("empty", nullptr);
    EXPECT_TRUE(row.has("empty"));
    EXPECT_FALSE(row.has("other"));
    EXPECT_EQ(row.size(), 3u);
}

TEST(Value, CloneKeepsWhatIsSharedInside)
{
    Value part = Value::object({{"n", 1}});
    Value whole = Value::object({{"a", part}, {"b", Value::list({part})}});
    // The object now contains itself, so clone() has to remember what it has already copied or it
    // would never end.
    whole.set("self", whole);
    Value copy = whole.clone();
    EXPECT_FALSE(copy.is(whole));
    EXPECT_FALSE(copy["a"].is(part));
    // The part is reached by two ways and must be copied once, so that both ways in the copy still
    // meet in one object.
    EXPECT_TRUE(copy["a"].is(copy["b"][0]));
    EXPECT_TRUE(copy["self"].is(copy));
    part.set("n", 2);
    EXPECT_EQ(copy["a"]["n"].toInt(), 1);
    // Each object holds itself through this key. Taking it out breaks the ring, which shared
    // ownership alone would keep alive.
    whole.remove("self");
    copy.remove("self");
}

TEST(Value, KeepsOrderThroughRemovals)
{
    Value object = Value::object({{"10", 1}, {"2", 2}, {"b", 3}, {"a", 4}});
    EXPECT_TRUE(object.remove("2"));
    EXPECT_FALSE(object.remove("2"));
    // A key that was removed and is set again goes to the end, while setting a present key, as on
    // the next line, changes the value in its old place. Keys that look like numbers are not
    // sorted.
    object.set("2", 5);
    object.set("10", 6);
    EXPECT_EQ(json::write(object), R"({"10":6,"b":3,"a":4,"2":5})");
}

TEST(Value, DictionariesOfManyKeysFindAll)
{
    Value hash = Value::object();
    for (int i = 0; i < 20000; ++i)
        hash.set(std::to_string(i), i);
    const Value copy = hash.clone();
    // Takes out 21 keys, from 0 to 19940. The copy was made before and must still find them.
    for (int i = 0; i < 20000; i += 997)
        EXPECT_TRUE(hash.remove(std::to_string(i)));
    for (int i = 0; i < 20000; ++i) {
        EXPECT_EQ(hash.has(std::to_string(i)), i % 997 != 0);
        EXPECT_EQ(copy[std::to_string(i)].toInt(), i);
    }
}

TEST(Value, KeysComeAndGoAsInAPlainList)
{
    // The fixed seed makes a failing run repeatable.
    std::minstd_rand random(7);
    // So many different keys can occur, which caps the object's size: two small ones and one
    // large.
    for (const unsigned most : {6u, 12u, 400u}) {
        Value object = Value::object();
        std::vector<std::string> keys;
        for (int step = 0; step < 20'000; ++step) {
            const std::string key = std::to_string(random() % most);
            const auto known = std::find(keys.begin(), keys.end(), key);
            ASSERT_EQ(object.has(key), known != keys.end());
            // Steps 0 to 1999 remove with a chance of 30 %, the next 2000 with 80 %, and so on in
            // turn, so the object passes through its small and large sizes again and again.
            const bool removing = random() % 1000 < (step / 2000 % 2 ? 800u : 300u); // it fills and empties in turn
            if (removing) {
                ASSERT_EQ(object.remove(key), known != keys.end());
                if (known != keys.end())
                    keys.erase(known);
            } else {
                object.set(key, key);
                if (known == keys.end())
                    keys.push_back(key);
            }
            ASSERT_EQ(object.size(), keys.size());
            if (random() % 50 == 0) {
                // Remembers where the value of the last key lies. Listing keys and values below
                // must not move it, as callers may hold such a reference while they read.
                const Value* const held = keys.empty() ? nullptr : &object[keys.back()];
                ASSERT_EQ(object.keys(), keys);
                for (std::size_t i = 0; i < keys.size(); ++i) {
                    ASSERT_EQ(object.keyAt(i), keys[i]);
                    ASSERT_EQ(object.valueAt(i).text(), keys[i]);
                }
                ASSERT_TRUE(!held || held == &object[keys.back()]) << "reading moved what somebody holds";
            }
            if (random() % 50 == 0) {
                // The other handle keeps the old contents while the object goes on with the clone.
                // Removing a key from the old ones must not show in the comparisons of later
                // steps.
                const Value other = object;
                object = object.clone();
                const std::string one = other.size() ? std::string(other.keyAt(0)) : "";
                Value(other).remove(one); // the copy keeps it
            }
        }
    }
}

TEST(Value, RowsShareTheirLayoutUntilOneGrows)
{
    const Value rows = *json::read(R"([{"id":1,"name":"a"},{"id":2,"name":"b"},{"id":3}])");
    Value first = rows[0];
    Value second = rows[1];
    // Rows with the same keys in the same order share one layout; the third row lacks a key and
    // has another.
    EXPECT_EQ(first.layout(), second.layout());
    EXPECT_NE(first.layout(), rows[2].layout());

    first.set("select", true);
    EXPECT_NE(first.layout(), second.layout());
    EXPECT_FALSE(second.has("select"));
    // Adding the same key to the second row leads it to the layout that the first one already
    // reached, so the two share again.
    second.set("select", false);
    EXPECT_EQ(first.layout(), second.layout());
    EXPECT_TRUE(first["select"].toFlag());

    // The layout is shared at this moment, so the removal must give the first row another one and
    // leave the second row's id readable.
    first.remove("id");
    EXPECT_EQ(second["id"].toInt(), 2);
    EXPECT_EQ(first["name"].text(), "a");
    first.set("level", 5);
    second.set("level", 6);
    EXPECT_EQ(json::write(rows),
              R"([{"name":"a","select":true,"level":5},{"id":2,"name":"b","select":false,"level":6},{"id":3}])");
}

/// Removes its own list entry when it ends.
class Entry : public Object {
public:
    // The entry holds the list that will hold the entry, so neither goes away until the list lets
    // go of it. The counter belongs to the caller and must outlive the entry.
    explicit Entry(Value list, int& ended) : list_(std::move(list)), ended_(ended) {}
    ~Entry() override
    {
        ++ended_;
        list_.clear();
    }

private:
    Value list_;
    int& ended_;
};

TEST(Value, KeepsNativesAndMayBeChangedWhileTheyEnd)
{
    int ended = 0;
    Value list = Value::list();
    {
        const Ref<Entry> entry = make<Entry>(list, ended);
        list.push(entry);
        EXPECT_EQ(list[0].native<Entry>(), entry.get());
    }
    EXPECT_EQ(ended, 0);
    list.push(1);
    // Replacing the entry drops its last reference, so its destructor clears this very list while
    // setAt is still at work. Both 1 and "new" are gone afterwards.
    list.setAt(0, "new");
    EXPECT_EQ(ended, 1);
    EXPECT_TRUE(list.empty());
}

TEST(Value, ListsChangeOnlyInsideTheirBounds)
{
    Value list = Value::list({1, 2});
    // An index equal to the size appends, and one further out, as on the next line, is ignored.
    // insertAt is more lenient: 99 puts the value at the end.
    list.setAt(2, 3);
    list.setAt(9, 9);
    list.insertAt(0, list);
    list.insertAt(99, 4);
    EXPECT_EQ(list.size(), 5u);
    // Takes out the list that was put into itself, without which json::write could not come to an
    // end.
    list.removeAt(0);
    list.removeAt(99);
    EXPECT_EQ(json::write(list), "[1,2,3,4]");
}

} // namespace

TEST(Value, WhatIsReadFromATemporaryStays)
{
    const auto answer = [] { return Value::object({{"rows", Value::list({1, 2, "three and something more"})}}); };
    std::string seen;
    // The object that answer() returns is a temporary in the middle of this expression. Before
    // C++23 it ends ahead of the first turn of the loop, so what items() gives must stay valid
    // without it.
    for (const Value& row : answer()["rows"].items())
        seen += row.toText() + " ";
    const Value& last = answer()["rows"][2];
    const Value other = answer(); // takes the memory that the first one left
    EXPECT_EQ(seen + last.toText(), "1 2 three and something more three and something more");
}
