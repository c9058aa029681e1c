/*
 * Reads the files needed at the start one after another, in the order of kFiles, and hands each to
 * the function that stores it. Reading and inflating happen in the background step; the step after
 * it stores the bytes, reports progress and starts the next file. One shared Load carries the
 * position, the bytes and the callbacks through this chain. done is called once, with an empty
 * text on success or with the path of the first file that failed, which also ends the chain.
 */
#include "client/loading/StartFiles.h"

#include <memory>
#include <optional>

#include "client/App.h"
#include "client/core/Log.h"
#include "client/game/city/AccurateHitTester.h"
#include "client/game/map/vo/WorldVO.h"
#include "client/utils/Localization.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Files.h"
#include "runtime/data/Zlib.h"
#include "runtime/device/Device.h"

namespace game {
namespace {

bool takeTerrain(const std::string& bytes)
{
    const auto world = amf3::read(bytes);
    return world && WorldVO::takeTerrain(*world);
}

bool takeAssetList(const std::string& bytes)
{
    const auto document = Xml::parse(bytes);
    if (document)
        App::assetsXml = *document;
    return document.has_value();
}

// packed tells whether the bytes are inflated before take gets them. When take returns false, the
// file counts as broken and loading stops.
struct StartFile {
    const char* path;
    bool packed;
    bool (*take)(const std::string& bytes);
};

// The mask entries accept whatever bytes they get, so they can fail only in reading or inflating.
constexpr StartFile kFiles[] = {
    {"assets/terrain.bytes", true, takeTerrain},
    {"assets/maskBytes/buildingMask.bytes", true,
     [](const std::string& b) {
         AccurateHitTester::buildingMask = b;
         return true;
     }},
    {"assets/maskBytes/wallMask.bytes", true,
     [](const std::string& b) {
         AccurateHitTester::wallMask = b;
         return true;
     }},
    {"assets/maskBytes/helpInfoMask.bytes", true,
     [](const std::string& b) {
         AccurateHitTester::helpMask = b;
         return true;
     }},
    {"config/assets.xml", false, takeAssetList},
};

struct Load {
    std::function<void(double)> progress;
    std::function<void(const std::string&)> done;
    std::size_t next = 0;
    std::optional<std::string> bytes;
};

void readNext(const std::shared_ptr<Load>& load)
{
    if (load->next == std::size(kFiles))
        return load->done({});
    // The steps may keep a reference to the entry because kFiles lives as long as the program;
    // load is captured by value to stay alive between them.
    const StartFile& file = kFiles[load->next];
    Loop::get().background(
        [load, &file] {
            load->bytes = Files::read(Files::Root::Application, file.path);
            // A failed inflate leaves bytes empty just as a failed read does, so a single check
            // covers both.
            if (load->bytes && file.packed)
                load->bytes = zlib::inflate(*load->bytes);
        },
        [load, &file] {
            if (!load->bytes || !file.take(*load->bytes))
                return load->done(file.path);
            // Counts the file just stored and moves on to the next: after the second of five,
            // progress is 0.4.
            load->progress(static_cast<double>(++load->next) / std::size(kFiles));
            readNext(load);
        });
}

} // namespace

void StartFiles::load(std::function<void(double)> progress, std::function<void(const std::string&)> done)
{
    readNext(std::make_shared<Load>(Load{std::move(progress), std::move(done), 0, {}}));
}

void StartFiles::cannotRead(const std::string& path)
{
    // Only reports the file. The caller has to stop its own work, as HotUpdate::useCached() does
    // by returning without its event.
    Log::add("Missing or broken:", path);
    Device::get().nativeAlert(Localization::getString("注意"), "A file of the game is missing or broken:\n" + path,
                              {{Localization::getString("OK"), {}}});
}

} // namespace game
