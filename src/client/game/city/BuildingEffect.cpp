/*
 * Plays the frames of a building's effect. made() only begins to listen; start() runs at each load
 * event and does nothing until its own atlas is there.
 */
#include "client/game/city/BuildingEffect.h"

#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/textures/HAssetsManager.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

// If the padded number is "03", the atlas is buildingAni_03 and its frames begin with 03_.
std::string numberOf(int id) { return Utils::addZero(RBuildingAni::get(id).path(), 2); }

} // namespace

BuildingEffect::BuildingEffect(int id) : id(id), atlasName("buildingAni_" + numberOf(id)) {}

void BuildingEffect::made()
{
    SceneManager::getInstance().buildingManager->on(BuildingManager::BUILDING_ANI_LOADED, this, &BuildingEffect::start);
}

void BuildingEffect::start()
{
    const TextureAtlas* atlas = App::sAssets->getTextureAtlas(atlasName);
    if (!atlas)
        return;
    // Without this, the next atlas to load would add a second clip.
    SceneManager::getInstance().buildingManager->off(this);
    const auto clip = addNew<MovieClip>(atlas->textures(numberOf(id) + "_"), RBuildingAni::get(id).fps());
    clip->setCurrentFrame(Utils::ranRange(0, clip->numFrames() - 1)); // neighbours don't move in step
    clip->play();
}

} // namespace game
