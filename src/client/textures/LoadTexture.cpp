/*
 * Finds a texture by the names of its atlas and picture, and raises an alert when the manager, the
 * atlas or the picture is missing.
 */
#include "client/textures/LoadTexture.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"

namespace game {

Texture* LoadTexture::getTexture(std::string_view textureName, std::string_view atlasName)
{
    const TextureAtlas* atlas = App::sAssets ? App::sAssets->getTextureAtlas(atlasName) : nullptr;
    if (Texture* texture = atlas ? atlas->texture(textureName) : nullptr)
        return texture;
    Alerts::tell($("纹理(\"" + std::string(textureName) + "\")没有找到！"));
    return nullptr;
}

} // namespace game
