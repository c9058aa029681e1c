/*
 * Decides which copy of the static database the game runs on: the cached one, the shipped one or a
 * download. made() seeds the cache and asks the server for its stamp; compare() fetches the data
 * only if that stamp is newer. If it isn't, or if a request or the decoding fails, useCached()
 * takes over. Work done in advance by loadAhead() waits in ahead, where load() picks it up if the
 * bytes still match. A run ends with the completion event, or with an alert if there is no
 * database at all.
 */
#include "client/hotUpdate/HotUpdate.h"

#include <functional>
#include <memory>
#include <utility>

#include "client/App.h"
#include "client/core/Log.h"
#include "client/game/login/AccountData.h"
#include "client/hotUpdate/Database.h"
#include "client/loading/StartFiles.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/data/Numbers.h"
#include "runtime/net/Http.h"

namespace game {
namespace {

constexpr const char* kStampFile = "assets/hash.xml";
constexpr const char* kDataFile = "assets/data.bytes";

/// A number that grows with each database: the milliseconds of its making. One that can't be read is neither newer nor
/// older, and one that no database will ever have is the oldest, or all later ones would look old beside it.
double stampOf(const Xml& document)
{
    constexpr double kMost = 1e14; // in the year 5138
    for (const Xml* item : document.childrenNamed("item"))
        if (item->attribute("name") == "data.bytes") {
            const double stamp = num::parse(item->attribute("md5"));
            // NaN isn't greater than kMost, so it passes through and makes each later < or >
            // false. A stamp of 2e14 becomes 0 and loses to any positive one.
            return stamp > kMost ? 0 : stamp;
        }
    return 0;
}

std::optional<Xml> readStamp(Files::Root root)
{
    const auto text = Files::read(root, kStampFile);
    return text ? Xml::parse(*text) : std::nullopt;
}

/// The stamp goes last: with the old one, or none, the next login does the same again.
bool writeCache(std::string_view data, std::string_view stamp)
{
    if (Files::write(kDataFile, data) && Files::write(kStampFile, stamp))
        return true;
    Log::add("The database could not be written to the cache");
    return false;
}

bool copyShipped()
{
    const auto data = Files::read(Files::Root::Application, kDataFile);
    const auto stamp = Files::read(Files::Root::Application, kStampFile);
    // Both files are read before the first write, so a package that lacks one leaves the cache as
    // it was.
    return data && stamp && writeCache(*data, *stamp);
}

void seedCache()
{
    const auto cached = readStamp(Files::Root::Cache);
    const auto shipped = readStamp(Files::Root::Application);
    // The package must be strictly newer to replace a complete cache: shipped 200 replaces cached
    // 100, but not cached 200.
    if (!cached || !Files::exists(Files::Root::Cache, kDataFile) || (shipped && stampOf(*shipped) > stampOf(*cached)))
        copyShipped();
}

// The outcome of one unpacking in advance. The packed bytes stay beside the tables so that load()
// can tell whether they belong to the file it has just read.
struct Unpacked {
    std::optional<std::string> packed;
    std::optional<Value> database;
    std::function<void()> next; ///< for somebody who needs it sooner
};
Unpacked ahead;
// Weak, so that it shows a running job without prolonging its life; once expired, nothing is in
// progress.
std::weak_ptr<Unpacked> unpacking;

bool load(Files::Root root)
{
    const auto packed = Files::read(root, kDataFile);
    // Emptied whether or not it fits, so a prepared result serves one load at most and doesn't
    // hold its memory longer.
    const Unpacked known = std::exchange(ahead, {});
    // Equal bytes reuse the earlier result, even if that was a failure. Other bytes, for instance
    // after the cache was filled anew, are decoded now.
    const auto database = !packed ? std::nullopt : packed == known.packed ? known.database : database::decode(*packed);
    if (!database)
        return false;
    App::database = *database;
    return true;
}

} // namespace

void HotUpdate::loadAhead()
{
    const auto unpacked = std::make_shared<Unpacked>();
    unpacking = unpacked;
    Loop::get().background(
        [unpacked] {
            // The package is read only if the cache has no data file. A cached file that can't be
            // decoded is left to loadLocal(), which then turns to the package.
            for (const auto root : {Files::Root::Cache, Files::Root::Application})
                if (!unpacked->packed)
                    unpacked->packed = Files::read(root, kDataFile);
            if (unpacked->packed)
                unpacked->database = database::decode(*unpacked->packed);
        },
        [unpacked] {
            // next is taken out before the struct may be moved away, and called last. If it ran
            // before unpacking is reset, useCached() would find the job still running and only
            // queue itself again.
            const auto next = std::exchange(unpacked->next, nullptr);
            unpacking.reset();
            if (App::database.isNull()) // else it comes too late, and would only take memory
                ahead = std::move(*unpacked);
            if (next)
                next();
        });
}

bool HotUpdate::loadLocal()
{
    if (load(Files::Root::Cache))
        return true;
    Log::add("The cached database can't be read; the shipped one takes its place");
    Files::remove(kStampFile); // it may be newer than the data that comes now
    copyShipped();
    // Reads the package directly, so a failed copy to the cache doesn't matter here.
    return load(Files::Root::Application);
}

void HotUpdate::made()
{
    seedCache();
    // The callback holds a reference to this object, which keeps it alive until the answer comes.
    http::get(App::accountData->hotUpdateUrl + "hash.xml", [self = Ref<HotUpdate>(this)](const http::Answer& answer) {
        if (answer.ok)
            return self->compare(answer.body);
        Log::add("No answer from the update server", answer.status);
        self->useCached();
    });
}

void HotUpdate::compare(const std::string& document)
{
    const auto remote = Xml::parse(document);
    const auto cached = readStamp(Files::Root::Cache);
    // Written as a negated "less than" so that NaN on either side means no download. A cache
    // without a readable stamp counts as 0, so a server stamp of 100 is newer.
    if (!remote || !((cached ? stampOf(*cached) : 0) < stampOf(*remote))) {
        Log::add(remote ? "------------不需要更新数据------------------" : "The update server's stamp can't be read");
        useCached();
        return;
    }
    Log::add("------------正在更新数据------------------");
    // Kept until the data has arrived and been decoded, when takeDownload() writes it as the stamp
    // of that data.
    remote_ = *remote;
    http::get(App::accountData->hotUpdateUrl + "data.bytes", [self = Ref<HotUpdate>(this)](const http::Answer& answer) {
        if (answer.ok)
            return self->takeDownload(answer.body);
        Log::add("The new database could not be loaded", answer.status);
        self->useCached();
    });
}

void HotUpdate::takeDownload(const std::string& packed)
{
    const auto database = database::decode(packed);
    if (!database) {
        Log::add("The new database can't be read");
        useCached();
        return;
    }
    App::database = *database;
    ahead = {};
    // The result isn't checked, because the new database is already in memory; after a failed
    // write the game still goes on with it.
    writeCache(packed, remote_.write());
    dispatchWith(UPDATE_COMPLETE_EVENT);
}

void HotUpdate::useCached()
{
    // A running job may be decoding the same file, so this call is put off and repeated when that
    // job has finished.
    if (const auto running = unpacking.lock()) {
        running->next = [self = Ref<HotUpdate>(this)] { self->useCached(); };
        return;
    }
    // A failed load matters only if no database is in memory; one loaded earlier goes on serving.
    if (!loadLocal() && App::database.isNull())
        return StartFiles::cannotRead(kDataFile);
    dispatchWith(UPDATE_COMPLETE_EVENT);
}

} // namespace game
