/*
 * Cuts the ground pictures of the map's atlas into single cells and remembers them by key, along
 * with the frame lists of animated things. init empties both stores and cuts anew, so pointers and
 * references handed out earlier must not be used after it.
 */
#include "client/game/map/vo/MapTexture.h"

#include <unordered_map>

#include "client/App.h"
#include "client/game/map/vo/WorldStaticData.h"
#include "client/textures/HAssetsManager.h"
#include "client/textures/LoadTexture.h"

namespace game {
namespace {

constexpr int kWidth = WorldStaticData::NO_SCALE_CELL_WIDHT;
constexpr int kHeight = 2 * WorldStaticData::NO_SCALE_CELL_HEIGHT;

auto& pieces()
{
    // Allocated once and never deleted, so no texture is released while the program's statics are
    // being torn down.
    static auto& all = *new std::unordered_map<std::string, Ref<Texture>>;
    return all;
}

auto& clips()
{
    static auto& all = *new std::unordered_map<std::string, std::vector<Ref<Texture>>>;
    return all;
}

void cut(Texture& picture, const std::string& number)
{
    // Only whole cells are cut: a picture two and a half cells wide gives columns 0 and 1. The
    // second column of the first row of picture 3 gets the key "3,1,0".
    for (int column = 0; (column + 1) * kWidth <= picture.width(); ++column)
        for (int row = 0; (row + 1) * kHeight <= picture.height(); ++row)
            pieces()[number + "," + std::to_string(column) + "," + std::to_string(row)] =
                picture.region({column * 1.0 * kWidth, row * 1.0 * kHeight, kWidth, kHeight});
}

} // namespace

void MapTexture::init()
{
    pieces().clear();
    clips().clear();
    const TextureAtlas* atlas = App::sAssets ? App::sAssets->getTextureAtlas(LoadTexture::MAP) : nullptr;
    // The number of names serves as the highest picture number, counted from 1; without assets or
    // atlas nothing is cut.
    const std::size_t count = atlas ? atlas->names("mapTile").size() : 0;
    for (std::size_t n = 1; n <= count; ++n)
        if (Texture* picture = atlas->texture("mapTile" + std::to_string(n)))
            cut(*picture, std::to_string(n));
}

Texture* MapTexture::getTextureByKey(const std::string& key)
{
    const auto piece = pieces().find(key);
    return piece == pieces().end() ? nullptr : piece->second.get();
}

const std::vector<Ref<Texture>>& MapTexture::frames(const std::string& prefix)
{
    // An empty list is stored at the first request, so a prefix without pictures isn't looked up
    // again until init clears the store.
    const auto [known, isNew] = clips().try_emplace(prefix);
    const TextureAtlas* atlas = isNew ? App::sAssets->getTextureAtlas(LoadTexture::MAP) : nullptr;
    if (atlas)
        known->second = atlas->textures(prefix);
    return known->second;
}

} // namespace game
