// What buildings look like: pictures, animations and the atlases that these need.
#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingState.h"
#include "client/game/city/ICity.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/textures/HAssetsManager.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr const char* kIcons = "assets/images/buildingIcon/";

/// The element of a level in a ";" list; 0 where there is none.
int numberOf(const std::string& list, int level) { return num::toInt(Utils::numberAt(list, level - 1)); }

// Level 0 borrows the picture of level 1, so a building that has no level yet still has a look.
// Level 0 and level 1 both read element 0 of the list, level 3 reads element 2.
int pictureOf(int buildingId, int level) { return numberOf(RBuildings::get(buildingId).index(), level == 0 ? 1 : level); }

// Picture number 0 means there is none and gives an empty path, so callers must be ready for one.
std::string pathOf(const std::string& folder, int picture)
{
    return picture ? folder + Utils::addZero(picture) + ".png" : std::string();
}

/// They look the same while a job runs.
bool keepsLook(int buildingId) { return buildingId == BuildingID::weiQiang || buildingId == BuildingID::liaoWangTa; }

} // namespace

std::string BuildingManager::getBuildingIconPath(int buildingId, int level)
{
    return pathOf(kIcons, pictureOf(buildingId, level));
}

// While a job runs, most buildings share one picture of a building site. The wall type weiQiang
// skips that through keepsLook and then gets an empty path in any state, while liaoWangTa goes on
// to the picture of its level. Anything passed with isBuilding false ignores the state.
std::string BuildingManager::getBuildingImgPath(int buildingId, int level, int state, bool isBuilding)
{
    if (isBuilding && state != BuildingState::NORMAL && !keepsLook(buildingId))
        return std::string(buildingImgPath) + "building.png";
    return buildingId == BuildingID::weiQiang ? std::string() : pathOf(buildingImgPath, pictureOf(buildingId, level));
}

int BuildingManager::getBuildingImgOffsetId(int buildingId, int level)
{
    return buildingId == BuildingID::weiQiang ? 0 : pictureOf(buildingId, level);
}

// The brackets join "garbage_" to a string first; without them two plain char pointers would be
// added, which does not compile.
std::string BuildingManager::getGarbageImgPath(int id) { return buildingImgPath + ("garbage_" + Utils::addZero(id, 2)) + ".png"; }

std::string BuildingManager::getGarbageIconPath(int id) { return kIcons + ("garbage_" + Utils::addZero(id, 2)) + ".png"; }

// Unlike pictureOf, level 0 is not raised to 1 here.
int BuildingManager::getBuildingEffectNum(int buildingId, int level)
{
    return numberOf(RBuildings::get(buildingId).effect(), level);
}

void BuildingManager::addUpgradeMovie(int buildingId, int pos)
{
    if (city && !keepsLook(buildingId))
        city->addMoive(pos);
}

// The sound plays even while there is no city scene; only the movie needs one. For weiQiang there
// is neither.
void BuildingManager::addInstandMovie(int buildingId, int pos)
{
    if (buildingId == BuildingID::weiQiang)
        return;
    playCompletion(buildingId);
    if (city)
        city->addInstandMovie(pos);
}

void BuildingManager::removeMovie(bool isBuilding)
{
    if (city)
        city->removeMovie(isBuilding);
}

void BuildingManager::playCompletion(int buildingId)
{
    SoundManager::getInstance().playEffect(buildingId == BuildingID::huiYiShi ? SoundEffectID::id_03_warRoomUpdate
                                                                              : SoundEffectID::id_02_buildingComplete);
}

// Gathers the atlases of the buildings that now stand; obstacles, levels without an effect and
// rows without an atlas are passed over, and the set keeps one entry for buildings that share an
// atlas.
void BuildingManager::refreshBuildingAniQueue()
{
    for (const Ref<BuildingData>& data : datas_)
        if (const int id = data->isBuilding ? getBuildingEffectNum(data->id, data->lv) : 0)
            if (const int atlas = RBuildingAni::get(id).path())
                aniAtlases_.insert(atlas);
    // A load that runs is some screen's; new atlases wait for the next refresh, but not the animations
    // of buildings drawn anew whose atlas is there.
    if (App::sAssets && !App::sAssets->isLoading())
        loadBuildingAni();
    else
        refreshBuildingAni();
}

// Expects App::sAssets to be there, which refreshBuildingAniQueue checks first. On this path the
// event goes out only through onProgress.
void BuildingManager::loadBuildingAni()
{
    std::vector<std::string> folders;
    for (const int atlas : aniAtlases_) {
        const std::string number = Utils::addZero(atlas, 2);
        if (!App::sAssets->getTextureAtlas("buildingAni_" + number))
            folders.push_back("atlas/buildingAni/" + number);
    }
    // Emptied before the load starts, so that whatever onProgress finds in the set was asked for
    // while the load ran.
    aniAtlases_.clear();
    App::sAssets->enqueue(folders);
    // The captured Ref keeps the manager alive for as long as the callback is held.
    App::sAssets->loadQueue([hold = Ref<BuildingManager>(this)](double ratio) { hold->onProgress(ratio); });
}

void BuildingManager::onProgress(double ratio)
{
    if (ratio < 1)
        return;
    // Atlases that came in during the load get a load of their own. The event below still goes out
    // at once for those that are ready, and again when the next load ends.
    if (!aniAtlases_.empty())
        loadBuildingAni();
    refreshBuildingAni();
}

void BuildingManager::refreshBuildingAni() { dispatchWith(BUILDING_ANI_LOADED); }

// The parent may be null; then the caller places the returned box himself.
Ref<LayoutGroup> BuildingManager::addBuildingDes(const std::string& des, Container* parent)
{
    const auto box = DisplayUtil::createTextBox();
    box->add(DisplayUtil::createLabel(des, {.align = Align::Center, .wordWrap = true, .width = 600}));
    if (parent)
        parent->add(box);
    return box;
}

} // namespace game
