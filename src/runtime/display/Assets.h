#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/core/Object.h"
#include "runtime/data/Xml.h"
#include "runtime/display/Texture.h"

namespace rt {

/// Named regions of one picture.
class TextureAtlas : public Object {
public:
    Texture* texture(std::string_view name) const; ///< null when missing
    /// All whose name starts with the prefix, sorted by name.
    std::vector<Ref<Texture>> textures(std::string_view prefix) const;
    std::vector<std::string> names(std::string_view prefix = {}) const;
    void add(std::string name, Ref<Texture> texture) { textures_[std::move(name)] = std::move(texture); }

private:
    std::map<std::string, Ref<Texture>, std::less<>> textures_;
};

/// Loads pictures, atlases and documents of the application directory, and knows them by base name.
///
/// A picture with an XML of the same base name is an atlas; an XML alone is a document, a picture
/// alone a texture. Atlas XML: `<TextureAtlas><SubTexture name x y width height/>...</TextureAtlas>`.
class AssetManager : public Object {
public:
    using Progress = std::function<void(double)>;

    /// Files or folders (with all below), to be read by the next `loadQueue`.
    void enqueue(const std::vector<std::string>& paths);
    /// Reports up to 1, and exactly 1 once, always from the loop. Loads may overlap.
    void loadQueue(Progress progress);
    bool isLoading() const { return !running_.empty(); }

    Texture* getTexture(std::string_view name) const;                     ///< in any atlas, then the single ones
    std::vector<Ref<Texture>> getTextures(std::string_view prefix) const; ///< over all atlases, by name
    TextureAtlas* getTextureAtlas(std::string_view name) const;
    const Xml* getXml(std::string_view name) const;

    void removeTexture(std::string_view name);
    void removeTextureAtlas(std::string_view name);
    void removeXml(std::string_view name);

protected:
    void onDispose() override;
    /// A file has been read.
    virtual void loaded(const std::string&) {}

private:
    struct File;
    struct Batch;
    std::vector<std::string> filesOf(const std::string& path) const;
    void finish(Batch& batch);
    /// What is removed while it loads doesn't come back when the load ends.
    void forget(std::string_view name);

    std::vector<std::string> queue_;
    std::vector<std::shared_ptr<Batch>> running_;
    std::map<std::string, Ref<TextureAtlas>, std::less<>> atlases_;
    std::map<std::string, Ref<Texture>, std::less<>> textures_;
    std::map<std::string, Xml, std::less<>> documents_;
};

} // namespace rt
