/*
 * Turns queued paths into named textures, atlases and documents. loadQueue expands the queue into
 * files, has workers read and decode them, and takes each result back on the loop; once the last
 * one is in, finish sorts the whole batch into the three maps. Nothing of a batch can be looked up
 * earlier, because an atlas needs both its picture and its XML. running_ lists the unfinished
 * batches, and through it a removal also reaches loads under way.
 */
#include "runtime/display/Assets.h"

#include <SDL_log.h>
#include <algorithm>
#include <filesystem>
#include <set>

#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"
#include "runtime/display/Gpu.h"

namespace rt {
namespace {

/// "atlas/city/wall.png" is { "atlas/city/wall", "wall", "png" }.
struct PathParts {
    std::string stem, name, kind;
};

PathParts partsOf(const std::string& path)
{
    const std::size_t slash = path.rfind('/');
    const std::size_t nameAt = slash == std::string::npos ? 0 : slash + 1;
    const std::size_t dot = path.rfind('.');
    // A dot counts only inside the file name. In "maps.v2/readme" it stands at 4, before nameAt at
    // 8, so the kind is empty and the stem is the whole path.
    if (dot == std::string::npos || dot < nameAt)
        return {path, path.substr(nameAt), ""};
    return {path.substr(0, dot), path.substr(nameAt, dot - nameAt), text::lower(path.substr(dot + 1))};
}

Ref<TextureAtlas> cutAtlas(const Xml& description, Texture& picture)
{
    const auto atlas = make<TextureAtlas>();
    for (const Xml* entry : description.childrenNamed("SubTexture")) {
        const auto number = [&](const char* name) { return num::parse(entry->attribute(name)); };
        const Ref<Texture> region = picture.region({number("x"), number("y"), number("width"), number("height")});
        if (region->width() > 0 && region->height() > 0)
            atlas->add(entry->attribute("name"), region);
    }
    return atlas;
}

} // namespace

// ---------------------------------------------------------------- TextureAtlas

Texture* TextureAtlas::texture(std::string_view name) const
{
    const auto it = textures_.find(name);
    return it == textures_.end() ? nullptr : it->second.get();
}

std::vector<Ref<Texture>> TextureAtlas::textures(std::string_view prefix) const
{
    std::vector<Ref<Texture>> found;
    // Names with one prefix stand side by side in the sorted map, so the walk ends at the first
    // that doesn't match. The order is by characters, not by number: "run10" comes before "run2".
    for (auto it = textures_.lower_bound(prefix); it != textures_.end() && it->first.starts_with(prefix); ++it)
        found.push_back(it->second);
    return found;
}

std::vector<std::string> TextureAtlas::names(std::string_view prefix) const
{
    std::vector<std::string> found;
    for (auto it = textures_.lower_bound(prefix); it != textures_.end() && it->first.starts_with(prefix); ++it)
        found.push_back(it->first);
    return found;
}

// ---------------------------------------------------------------- loading

struct AssetManager::File {
    std::string path;
    bool found = false;
    Bitmap picture;
    Ref<Texture> texture;
    std::optional<Xml> document;

    /// On a worker.
    void load()
    {
        found = Files::exists(Files::Root::Application, path);
        if (partsOf(path).kind != "xml")
            picture = Bitmap::load(path);
        else if (const auto bytes = Files::read(Files::Root::Application, path))
            document = Xml::parse(*bytes);
    }

    /// On the loop. It goes to the GPU while the workers still decode others, not in the first frame that shows it.
    void loaded(bool last)
    {
        texture = Texture::fromBitmap(std::move(picture));
        if (texture && Gpu::context() && !last)
            texture->page()->id();
    }
};

struct AssetManager::Batch {
    // The callbacks hold pointers into this vector, so it must not change once the work has been
    // handed out.
    std::vector<File> files;
    std::size_t loaded = 0;
    std::set<std::string, std::less<>> forgotten;
    Progress progress;
};

void AssetManager::enqueue(const std::vector<std::string>& paths) { queue_.insert(queue_.end(), paths.begin(), paths.end()); }

std::vector<std::string> AssetManager::filesOf(const std::string& path) const
{
    const auto entries = Files::list(Files::Root::Application, path);
    // A path without entries is judged by its ending alone; whether the file exists shows only in
    // File::load. Files of other kinds are passed over silently, only a path without ending is
    // logged.
    if (entries.empty()) {
        const std::string kind = partsOf(path).kind;
        if (kind == "png" || kind == "jpg" || kind == "jpeg" || kind == "xml")
            return {path};
        if (kind.empty())
            SDL_Log("Nothing to load in %s", path.c_str());
        return {};
    }
    std::vector<std::string> all;
    for (const Files::Entry& entry : entries) {
        const auto below = filesOf(path + "/" + entry.name);
        all.insert(all.end(), below.begin(), below.end());
    }
    return all;
}

void AssetManager::loadQueue(Progress progress)
{
    const auto batch = std::make_shared<Batch>();
    batch->progress = std::move(progress);
    for (const std::string& path : std::exchange(queue_, {}))
        for (std::string& file : filesOf(path))
            batch->files.push_back({std::move(file)});
    // Listed before the check for an empty batch, so that isLoading() holds until finish takes it
    // out and removals from now on are noted in it.
    running_.push_back(batch);

    // Keeps the manager alive until the last callback has run, even if its owner lets go of it
    // meanwhile.
    const Ref<AssetManager> hold(this);
    if (batch->files.empty()) {
        Loop::get().after(0, nullptr, [hold, batch] { hold->finish(*batch); });
        return;
    }
    // The largest first, or the others would be done and wait for it.
    std::vector<std::pair<std::uintmax_t, File*>> order;
    for (File& file : batch->files) {
        std::error_code unknown;
        // With an error_code this doesn't throw. A size that can't be read counts as 0, so 10,
        // unknown and 500 start as 500, 10, unknown.
        const auto size = std::filesystem::file_size(Files::resolve(Files::Root::Application, file.path), unknown);
        order.emplace_back(unknown ? 0 : size, &file);
    }
    std::stable_sort(order.begin(), order.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
    for (const auto& [size, file] : order) {
        Loop::get().background([batch, file = file] { file->load(); },
                               [hold, batch, file = file] {
                                   file->loaded(++batch->loaded == batch->files.size());
                                   if (file->found)
                                       hold->loaded(file->path);
                                   // Of four files the first three report 0.25, 0.5 and 0.75 here;
                                   // at the fourth, finish reports the 1 instead.
                                   if (batch->loaded == batch->files.size())
                                       hold->finish(*batch);
                                   else if (batch->progress)
                                       batch->progress(static_cast<double>(batch->loaded) /
                                                       static_cast<double>(batch->files.size()));
                               });
    }
}

void AssetManager::finish(Batch& batch)
{
    // With the folder in the key, "a/wall.xml" pairs with "a/wall.png" but not with "b/wall.png",
    // though all of them are stored under the name "wall".
    std::map<std::string, File*> pictures; // by path without ending
    for (File& file : batch.files) {
        if (file.texture)
            pictures[partsOf(file.path).stem] = &file;
        else if (!file.document)
            SDL_Log("Could not %s %s", file.found ? "understand" : "find", file.path.c_str());
    }
    // Documents go first: each takes its picture out of the map, so what remains is a single
    // texture. A document skipped here leaves its picture behind, but that has the same base name
    // and is skipped below as well.
    for (File& file : batch.files) {
        const PathParts parts = partsOf(file.path);
        if (!file.document || disposed() || batch.forgotten.contains(parts.name))
            continue;
        const auto picture = pictures.find(parts.stem);
        if (picture == pictures.end()) {
            documents_[parts.name] = std::move(*file.document);
            continue;
        }
        atlases_[parts.name] = cutAtlas(*file.document, *picture->second->texture);
        pictures.erase(picture);
    }
    for (auto& [stem, file] : pictures) {
        const std::string name = partsOf(file->path).name;
        if (!disposed() && !batch.forgotten.contains(name))
            textures_[name] = file->texture;
    }

    // Done before the last report, so a listener that hears 1 no longer finds this batch in
    // isLoading(). The reference stays valid because the calling callback shares the batch.
    std::erase_if(running_, [&](const auto& each) { return each.get() == &batch; });
    if (batch.progress)
        std::exchange(batch.progress, nullptr)(1);
}

// ---------------------------------------------------------------- names

Texture* AssetManager::getTexture(std::string_view name) const
{
    for (const auto& [atlasName, atlas] : atlases_)
        if (Texture* texture = atlas->texture(name))
            return texture;
    const auto it = textures_.find(name);
    return it == textures_.end() ? nullptr : it->second.get();
}

std::vector<Ref<Texture>> AssetManager::getTextures(std::string_view prefix) const
{
    std::map<std::string, Ref<Texture>> found;
    // emplace keeps an entry that is already there, so the atlas with the lowest name wins, as in
    // getTexture. std::move only casts: the name is still whole when atlas->texture(name) reads
    // it.
    for (const auto& [atlasName, atlas] : atlases_)
        for (std::string& name : atlas->names(prefix))
            found.emplace(std::move(name), atlas->texture(name));
    std::vector<Ref<Texture>> sorted;
    for (auto& [name, texture] : found)
        sorted.push_back(std::move(texture));
    return sorted;
}

TextureAtlas* AssetManager::getTextureAtlas(std::string_view name) const
{
    const auto it = atlases_.find(name);
    return it == atlases_.end() ? nullptr : it->second.get();
}

const Xml* AssetManager::getXml(std::string_view name) const
{
    const auto it = documents_.find(name);
    return it == documents_.end() ? nullptr : &it->second;
}

void AssetManager::forget(std::string_view name)
{
    // Noted without a kind: removing the texture "wall" also keeps an atlas or document "wall" of
    // a running batch from being stored.
    for (const auto& batch : running_)
        batch->forgotten.emplace(name);
}

void AssetManager::removeTexture(std::string_view name)
{
    forget(name);
    if (const auto it = textures_.find(name); it != textures_.end())
        textures_.erase(it);
}

void AssetManager::removeTextureAtlas(std::string_view name)
{
    forget(name);
    if (const auto it = atlases_.find(name); it != atlases_.end())
        atlases_.erase(it);
}

void AssetManager::removeXml(std::string_view name)
{
    forget(name);
    if (const auto it = documents_.find(name); it != documents_.end())
        documents_.erase(it);
}

void AssetManager::onDispose()
{
    // Loads under way still end and report, but finish sees disposed() and stores nothing.
    atlases_.clear();
    textures_.clear();
    documents_.clear();
    Object::onDispose();
}

} // namespace rt
