/*
 * Loads groups of atlases through the queue of its base class and remembers, for screens and for
 * pop-ups, which names were asked for, so that either kind can be released at once. loadGroup
 * turns a tag into paths, addTempQueue walks these into the name sets and enqueues them, and
 * clearTempAtlas removes what a set holds. Loads and releases restart one shared timer, which
 * gives memory back once 25 seconds have passed without either.
 */
#include "client/textures/HAssetsManager.h"

#include "client/baseUI/Loading.h"
#include "client/core/Log.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/core/Memory.h"
#include "runtime/data/Files.h"
#include "runtime/data/Text.h"

namespace game {
namespace {
constexpr double kTidyMs = 25000; ///< by then pictures out of sight have gone, too
}

void HAssetsManager::loadGroup(const std::string& tag, int type, Object* owner, std::function<void()> done)
{
    if (tag.empty())
        return Alerts::tell($("纹理集为空"));
    const auto files = tag == AssetsTagInXml::NUL ? std::vector<std::string>() : Utils::getFiles(tag);
    if (files.empty()) {
        // Even with nothing to load, `done` goes through the loop and so never runs inside this
        // call.
        Loop::get().after(1, owner, std::move(done));
        return;
    }

    Loading::show();
    ++groupsLoading_;
    addTempQueue(files, type);
    loadQueue([this, owner = Weak<Object>(owner), done = std::move(done)](double ratio) {
        // Ratios below 1 are mere progress. The counter covers overlapping groups: with two
        // running, the first to end leaves 1, and the indicator stays.
        if (ratio < 1)
            return;
        if (--groupsLoading_ == 0)
            Loading::hide();
        if (owner)
            Loop::get().after(1, owner.get(), done);
    });
}

void HAssetsManager::addTempQueue(const std::vector<std::string>& files, int type)
{
    if (Names* names = namesOf(type))
        for (const std::string& file : files)
            getFiles(file, *names);
    enqueue(files);
}

/// A description goes with its picture; only documents without one are kept as such.
void HAssetsManager::getFiles(const std::string& path, Names& names)
{
    if (!Files::exists(Files::Root::Application, path)) {
        Log::add("File or directory not found: '" + path + "'");
        return;
    }
    const std::string file = path.substr(path.rfind('/') + 1);
    const auto dot = file.rfind('.');
    // A name without a dot is taken for a folder and walked recursively.
    if (dot == std::string::npos) {
        for (const Files::Entry& entry : Files::list(Files::Root::Application, path))
            getFiles(path + "/" + entry.name, names);
        return;
    }
    const std::string name = file.substr(0, dot);
    if (text::lower(file.substr(dot)) != ".xml") {
        // The picture wins in either order: "a.xml" before "a.png" moves "a" over to the atlases,
        // and "a.xml" after it is skipped.
        names.documents.erase(name);
        names.atlases.insert(name);
    } else if (!names.atlases.contains(name)) {
        names.documents.insert(name);
    }
}

void HAssetsManager::clearTempAtlas(int type)
{
    Names* names = namesOf(type);
    if (!names)
        return;
    for (const std::string& name : names->atlases) {
        removeTextureAtlas(name);
        removeTexture(name);
    }
    for (const std::string& name : names->documents)
        removeXml(name);
    *names = {};
    tidyLater();
}

/// Decoding and closed screens leave gaps. Between two screens they are soon filled again.
void HAssetsManager::tidyLater()
{
    Loop::get().cancel(tidying_);
    tidying_ = Loop::get().after(kTidyMs, this, memory::giveBackGaps);
}

void HAssetsManager::loaded(const std::string& path)
{
    tidyLater();
    if (verbose)
        Log::add("Loaded", path);
}

HAssetsManager::Names* HAssetsManager::namesOf(int type) { return type == SCREEN ? &screen_ : type == POP ? &pop_ : nullptr; }

} // namespace game
