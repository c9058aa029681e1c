/*
 * Runs the update of the game database against a local HTTP server and a temporary folder. The
 * package and the cache each hold data.bytes and a hash.xml whose number tells how new the data
 * is, and the server may offer a higher number. A test fills the remote map and the folder, calls
 * update() and reads the mark of the database that came into use. The list of requested paths
 * shows whether the data was downloaded or just the stamp was read.
 */
#include <map>

#include "ClientTest.h"
#include "TempFolder.h"
#include "client/game/login/AccountData.h"
#include "client/hotUpdate/HotUpdate.h"
#include "localserver/service/HttpServer.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Files.h"
#include "runtime/data/Zlib.h"

using namespace game;

namespace {

// The names in Tables.def are turned into strings by the macro, so a table added there is part of
// the test databases too.
constexpr const char* kTableNames[] = {
    "word",
    "msg",
    "keyWord",
#define TABLE(name) #name,
#include "client/vo/record/Tables.def"
};

/// A whole database, told from others by its mark.
Value tables(const char* mark)
{
    Value all = Value::object({{"mark", mark}});
    for (const char* name : kTableNames)
        all.set(name, Value::object({{"records", Value::list()}, {"recordHash", Value::object()}}));
    return all;
}

// The format of data.bytes: an AMF3 value, compressed with zlib.
std::string pack(const Value& value) { return zlib::deflate(amf3::write(value)); }

std::string stamp(const std::string& number)
{
    // The md5 attribute carries a plain number here, which is compared by size.
    return "<?xml version=\"1.0\" encoding=\"utf-8\"?><root><item name=\"data.bytes\" md5=\"" + number + "\"/></root>";
}

struct HotUpdateTest : ClientTest {
    HotUpdateTest()
    {
        // The roots must point into the temporary folder before any update reads or writes files.
        Files::setRoots(folder.at("app"), folder.at("cache"));
        folder.write("app/assets/hash.xml", stamp("100"));
        folder.write("app/assets/data.bytes", pack(tables("shipped")));
        // Port 0 lets the system choose a free one, read back below for the address. A path
        // missing from the map is answered with 404.
        server = std::make_unique<server::HttpServer>(0, [this](const server::HttpRequest& request) -> server::HttpAnswer {
            asked.push_back(request.path);
            const auto file = remote.find(request.path);
            return file == remote.end() ? server::HttpAnswer{404, "", ""} : server::HttpAnswer{200, "", file->second};
        });
        App::accountData->hotUpdateUrl = "http://127.0.0.1:" + std::to_string(server->port()) + "/";
    }

    /// Runs one update; the mark of the database in use.
    std::string update()
    {
        asked.clear();
        int complete = 0;
        const auto update = make<HotUpdate>();
        update->on(HotUpdate::UPDATE_COMPLETE_EVENT, update, [&](Event&) { ++complete; });
        // Up to 500 steps of 10 ms; an update that never completes ends the loop and fails the
        // count below.
        for (int i = 0; i < 500 && !complete; ++i)
            Loop::get().advance(10);
        // Extra time in which a second completion would show up.
        Loop::get().advance(100);
        EXPECT_EQ(complete, 1);
        return App::database["mark"].toText();
    }
    std::string cached(const char* name)
    {
        return Files::read(Files::Root::Cache, std::string("assets/") + name).value_or("none");
    }

    TempFolder folder;
    std::map<std::string, std::string> remote;
    std::vector<std::string> asked;
    // Declared last and so destroyed first: its handler uses the map and the list above.
    std::unique_ptr<server::HttpServer> server;
};

TEST_F(HotUpdateTest, TakesOnlyWhatIsNewer)
{
    remote["/data.bytes"] = pack(tables("remote"));
    // The rows build on each other. An equal, lower or unreadable stamp costs one request. 101
    // beats the shipped 100 and costs a second one for the data; the next time the cache already
    // holds 101.
    const struct {
        const char* stamp;
        const char* expected;
        std::size_t requests;
    } servers[] = {
        {"100", "shipped", 1},   {"99", "shipped", 1}, {"12ab", "shipped", 1},
        {"1e300", "shipped", 1}, {"101", "remote", 2}, {"101", "remote", 1},
    };
    for (const auto& s : servers) {
        remote["/hash.xml"] = stamp(s.stamp);
        EXPECT_EQ(update(), s.expected) << s.stamp;
        EXPECT_EQ(asked.size(), s.requests) << s.stamp;
    }
    // A list without an entry for data.bytes offers nothing, and the cached data stays in use.
    remote["/hash.xml"] = "<root><item name=\"other.bytes\" md5=\"999\"/></root>";
    EXPECT_EQ(update(), "remote");
    EXPECT_EQ(asked.size(), 1u);
}

TEST_F(HotUpdateTest, ANewerPackageReplacesTheCache)
{
    remote["/hash.xml"] = stamp("100");
    EXPECT_EQ(update(), "shipped");
    folder.write("app/assets/data.bytes", pack(tables("new package")));
    // The first update copied the package into the cache, so with an equal stamp the cached data
    // wins over the changed package.
    EXPECT_EQ(update(), "shipped"); // the same stamp
    folder.write("app/assets/hash.xml", stamp("102"));
    // 102 beats the cached 100, although the server still offers 100.
    EXPECT_EQ(update(), "new package");
}

TEST_F(HotUpdateTest, ASenselessStampInTheCacheHoldsNothingUp)
{
    folder.write("app/assets/hash.xml", stamp("0"));
    // Taken as a number, this would be above every later stamp and no update would ever get
    // through.
    folder.write("cache/assets/hash.xml", stamp("1e300"));
    folder.write("cache/assets/data.bytes", pack(tables("stuck")));
    remote = {{"/hash.xml", stamp("101")}, {"/data.bytes", pack(tables("remote"))}};
    EXPECT_EQ(update(), "remote");
}

TEST_F(HotUpdateTest, BadDownloadsLeaveTheCacheAlone)
{
    remote["/hash.xml"] = stamp("100");
    // Fills the cache from the package, so there is something to compare with afterwards.
    update();
    const std::string data = cached("data.bytes");
    const std::string hash = cached("hash.xml");

    Value withoutItems = tables("bad");
    withoutItems.remove("item");
    Value itemsAsText = tables("bad");
    itemsAsText.set("item", Value::object({{"records", "many"}}));
    Value itemsWithoutIds = tables("bad");
    itemsWithoutIds.set("item", Value::object({{"records", Value::list()}}));
    const std::string whole = pack(tables("bad"));
    // In turn: nothing, a web page, a cut file, compressed data that is no database, a number in
    // place of an object, and three databases whose item table is missing, holds text for its
    // records or lacks its recordHash.
    for (const std::string& bad : {std::string(), std::string("<html>"), whole.substr(0, whole.size() / 2), zlib::deflate("x"),
                                   pack(Value(7)), pack(withoutItems), pack(itemsAsText), pack(itemsWithoutIds)}) {
        remote["/hash.xml"] = stamp("200");
        remote["/data.bytes"] = bad;
        EXPECT_EQ(update(), "shipped");
        EXPECT_EQ(asked.size(), 2u); // it is tried again at every login
        EXPECT_EQ(cached("data.bytes"), data);
        // The stamp must not change either: with 200 stored, the good data would never be fetched.
        EXPECT_EQ(cached("hash.xml"), hash);
    }
    remote["/hash.xml"] = "no document";
    EXPECT_EQ(update(), "shipped");
    // Now even the stamp is answered with 404.
    remote.clear();
    EXPECT_EQ(update(), "shipped");
    // An address that is not HTTP also leaves the database as it is.
    App::accountData->hotUpdateUrl = "file:///etc/";
    EXPECT_EQ(update(), "shipped");
}

TEST_F(HotUpdateTest, ABrokenCacheIsFilledAgain)
{
    remote["/hash.xml"] = stamp("100");
    // The cached stamp equals the others, so it alone would not cause a new copy; the data has to
    // be found unreadable.
    for (const char* broken : {"", "cut"}) {
        folder.write("cache/assets/hash.xml", stamp("100"));
        folder.write("cache/assets/data.bytes", broken);
        EXPECT_EQ(update(), "shipped");
        EXPECT_EQ(cached("data.bytes"), pack(tables("shipped")));
    }
    // A stop between the two files left the new data without its stamp.
    std::filesystem::remove(folder.at("cache/assets/hash.xml"));
    EXPECT_EQ(update(), "shipped");
    // Data without a stamp does not count as a cache, so the package is copied again, stamp
    // included.
    EXPECT_NE(cached("hash.xml"), "none");
}

TEST_F(HotUpdateTest, AFailedWriteStillServesThisRun)
{
    remote["/hash.xml"] = stamp("300");
    remote["/data.bytes"] = pack(tables("remote"));
    // No folder can be created below /proc, so writing to the cache fails.
    Files::setRoots(folder.at("app"), "/proc/no-such-folder");
    EXPECT_EQ(update(), "remote");
    EXPECT_EQ(update(), "remote");
    // The second update downloads the data again, because the first could not store it.
    EXPECT_EQ(asked.size(), 2u);
}

} // namespace
