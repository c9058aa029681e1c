/*
 * Turns the data of a plot into display objects: pictures on the lower layer, effects and clips on
 * the upper one, the idle sign over both. setImgSource() reads the current data, shows either the
 * wall or a loaded picture, and then settles effect and sign. A newly loaded picture is placed
 * when its loader reports completion. Taps leave as an event that carries the data, so the view
 * itself opens no windows.
 */
#include "client/game/city/BuildingView.h"

#include <string>
#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/game/city/BaseBuilding.h"
#include "client/game/city/BuildingEffect.h"
#include "client/game/city/BuildingEvent.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingState.h"
#include "client/game/city/CityMovies.h"
#include "client/game/city/GarbageState.h"
#include "client/game/city/WallImage.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/ColorUtil.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

constexpr double kPictureScale = 0.67;
constexpr int kSiteOffset = 9901; ///< row of `buildingOffset` that places the construction site

bool isWall(const BuildingData& data) { return data.isBuilding && data.id == BuildingID::weiQiang; }

/// A construction site stands in the building's place.
bool isSite(const BuildingData& data)
{
    // The wall and the watch tower keep their own offsets while a job runs on them.
    return data.isBuilding && data.state != BuildingState::NORMAL && data.id != BuildingID::weiQiang &&
           data.id != BuildingID::liaoWangTa;
}

std::string pictureOf(const BuildingData& data)
{
    if (data.isBuilding)
        return BuildingManager::getBuildingImgPath(data.id, data.lv, data.state, true);
    return data.state == GarbageState::STATE_3 ? std::string()
                                               : BuildingManager::getGarbageImgPath(RGarbage::get(data.id).icon());
}

Point placeOf(const BuildingData& data)
{
    if (!data.isBuilding) {
        const auto row = RGarbage::get(data.id);
        return {static_cast<double>(row.x()), static_cast<double>(row.y())};
    }
    // During a job the shared site row decides the place, whatever the id; otherwise id and level
    // together choose the row.
    const auto row = RBuildingOffset::get(isSite(data) ? kSiteOffset : BuildingManager::getBuildingImgOffsetId(data.id, data.lv));
    return {static_cast<double>(row.x()), static_cast<double>(row.y())};
}

/// Other buildings have no sign for being idle.
bool remindsOf(const BuildingData& data)
{
    return !data.isBuilding || data.id == BuildingID::keYanShiYanShi || data.id == BuildingID::weiShengZhan ||
           data.id == BuildingID::gongchengtai;
}

} // namespace

BuildingView::BuildingView(BaseBuilding* building)
    : building(building), imageLayer_(make<Container>()), effectLayer_(make<Container>())
{
}
void BuildingView::made()
{
    // The view takes no touches of its own; a tap arrives as a call of accurateTouchEvent().
    setTouchable(false);
    add(imageLayer_);
    add(effectLayer_);
}

void BuildingView::setImgSource()
{
    // There is no null check here, so the building must have its data before this is called.
    const BuildingData& data = *building->buildingData;
    if (isWall(data))
        showWall();
    else
        showPicture(pictureOf(data));

    // Runs on every refresh: addEffect() drops the old effect before it makes one, so effects
    // don't pile up, and a building with a job shows none.
    if (data.isBuilding && data.state == BuildingState::NORMAL && BuildingManager::getBuildingEffectNum(data.id, data.lv))
        addEffect();
    else
        removeEffect();
    // An obstacle's sign follows its state alone. A building keeps the flag last given to
    // setIsIdle(), and the call only redraws its sign.
    setIsIdle(data.isBuilding ? isIdle_ : data.state == GarbageState::STATE_2);
}

void BuildingView::showWall()
{
    // The member is emptied before the dispose, so nothing that runs during it finds the old
    // picture here. Wall and picture replace each other.
    if (buildImg_)
        std::exchange(buildImg_, nullptr)->dispose();
    if (!wallImg_)
        wallImg_ = imageLayer_->addNew<WallImage>(RenderTextureData::wallPos_1, "wall_", LoadTexture::WALL);
}

void BuildingView::showPicture(const std::string& path)
{
    if (wallImg_)
        std::exchange(wallImg_, nullptr)->dispose();
    if (!buildImg_) {
        buildImg_ = imageLayer_->addNew<ImageLoader>();
        buildImg_->setScale(kPictureScale);
        buildImg_->setKeepsPicture(true);
        // Bound once, when the loader is made; later paths reuse both loader and handler.
        buildImg_->on("complete", this, &BuildingView::placePicture);
    }
    // For an unchanged path no load is started, so the picture is placed right away: the data may
    // call for another offset with the same picture.
    if (path != buildImg_->source())
        buildImg_->setSource(path);
    else
        placePicture();
}

void BuildingView::placePicture()
{
    // Completion may find the building without data; the picture then stays where it is.
    if (!building->buildingData)
        return;
    const Point place = placeOf(*building->buildingData);
    buildImg_->moveTo(place.x, place.y);
}

void BuildingView::addEffect()
{
    const BuildingData& data = *building->buildingData;
    const int id = BuildingManager::getBuildingEffectNum(data.id, data.lv);
    const auto row = RBuildingAni::get(id);
    removeEffect();
    effect_ = effectLayer_->addNew<BuildingEffect>(id);
    // The row's y counts from the plot's lower edge, less h: with GRID_HEIGHT 200, h 80 and y -10
    // the effect goes to y 110.
    effect_->moveTo(row.x(), BuildingGrid::GRID_HEIGHT - row.h() + row.y());
}

void BuildingView::removeEffect()
{
    if (effect_)
        std::exchange(effect_, nullptr)->dispose();
}

void BuildingView::addMoview()
{
    // Both clips are shared, so showing one here takes it from the plot that had it.
    if (building->buildingData->isBuilding)
        showMovie(BuildingMovie::getInstance(), {97, -28});
    else
        showMovie(GarbageMovie::getInstance(), {80, 0});
}

void BuildingView::addInstandMovie()
{
    InstandMovie::getInstance().removeSelf(); // starts over where it still plays
    showMovie(InstandMovie::getInstance(), {0, BuildingGrid::GRID_HEIGHT - 347.0});
}

void BuildingView::showMovie(CityMovie& movie, Point place)
{
    movie.moveTo(place.x, place.y);
    // A clip that already lies on this layer is only moved, so a repeated call doesn't start it
    // over.
    if (movie.parent() != effectLayer_)
        effectLayer_->add(&movie);
}

void BuildingView::accurateTouchEvent()
{
    ColorUtil::addFilter(this);
    sendClick();
}

void BuildingView::sendClick()
{
    BuildingEvent event(BuildingEvent::CLICK_BUILDING, true, building->buildingData);
    dispatch(event);
}

void BuildingView::setIsIdle(bool idle)
{
    // Kept even where no sign is drawn, so isIdle() can be true for a building that shows nothing.
    isIdle_ = idle;
    refreshIdle();
}

void BuildingView::refreshIdle()
{
    const Ref<BuildingData> data = building->buildingData;
    if (!data || !isIdle_ || !remindsOf(*data)) {
        if (stateIcon_)
            std::exchange(stateIcon_, nullptr)->dispose();
        return;
    }
    Texture* sign = LoadTexture::getTexture(data->isBuilding ? "buildingRemind" : "buildingRemind_00");
    // A sign that is already up stays and only takes the texture that fits a building or an
    // obstacle.
    if (stateIcon_)
        return stateIcon_->setTexture(sign);
    stateIcon_ = addNew<Image>(sign);
    stateIcon_->setTouchable(false);
    stateIcon_->moveTo(80, -50);
}

} // namespace game
