/*
 * Draws a town and runs its plots: made() lays the ground, the sights, the gesture and then the
 * plots, each with a grid and a building under the same number. Data comes in through
 * addOrUpdateBuild(), which puts the building's view into its grid, and goes out through
 * removeBuild(). Touches are sorted here: a tap that neither zoomed nor dragged goes to the first
 * plot whose mask is solid there, or else to tapGround().
 */
#include "client/game/city/BaseCity.h"

#include <algorithm>
#include <cmath>

#include "client/App.h"
#include "client/core/DragZoomTweenGes.h"
#include "client/game/city/Building.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/BuildingView.h"
#include "client/game/mainUI/MainUI.h"
#include "client/textures/LoadTexture.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kGroundScale = 2.0 / 3; // its pictures are sharp on screens 1080 wide

// Top-left corners in the town's own coordinates; kGroundScale applies only to the background, not
// to these. Plot 1 is the first entry here, FIRST_OUTER the first one of kOuter.
constexpr Point kInner[] = {
    {1321, 445}, {254, 802},  {613, 657},   {1691, 450},  {1188, 625},  {784, 781},   {547, 864},  {1539, 675}, {1299, 771},
    {1104, 846}, {840, 930},  {628, 1010},  {1929, 714},  {1744, 821},  {1477, 911},  {1235, 951}, {959, 1028}, {748, 1108},
    {2111, 851}, {1857, 973}, {1707, 1030}, {1513, 1103}, {1361, 1161}, {1189, 1233}, {995, 1307}, {0, 1151},   {421, 1406},
};
constexpr Point kOuter[] = {
    {987, 1712},  {1155, 1651}, {1320, 1586}, {1486, 1524}, {1652, 1461}, {1817, 1396}, {1982, 1332}, {2093, 1423},
    {1929, 1491}, {1757, 1547}, {1594, 1615}, {1430, 1677}, {1264, 1742}, {1098, 1804}, {1211, 1896}, {1379, 1834},
    {1547, 1770}, {1712, 1709}, {1878, 1644}, {2045, 1586}, {2214, 1514}, {1996, 1735}, {1821, 1801}, {1648, 1861},
};
static_assert(std::size(kInner) == BuildingPosition::LAST_INNER);
static_assert(std::size(kOuter) == BuildingPosition::LAST - BuildingPosition::FIRST_OUTER + 1);

bool isTap(const Touch& touch)
{
    const double moved = std::hypot(touch.stage.x - touch.beganStage.x, touch.stage.y - touch.beganStage.y);
    return !touch.cancelled && moved <= App::TOUCH_OFFSET * App::getScaleX();
}

} // namespace

BaseCity::BaseCity() = default;
Point BaseCity::gridXY(int pos)
{
    if (!BuildingPosition::exists(pos))
        return {};
    return pos <= BuildingPosition::LAST_INNER ? kInner[pos - 1] : kOuter[pos - BuildingPosition::FIRST_OUTER];
}

void BaseCity::made()
{
    on(TouchEvent::kType, this, &BaseCity::onTouch);
    addBackground();
    addSights();
    // Comes after the background and the sights, as it takes the town's size, and before
    // buildPlots() sets the scale.
    addGesture();
    buildPlots();
}

void BaseCity::addBackground()
{
    const auto background = addNew<Container>();
    background->setOpaque(true);
    background->setScale(kGroundScale);
    const auto tile = [&](const char* name, const char* atlas) {
        return background->addNew<Image>(LoadTexture::getTexture(name, atlas));
    };
    // Its size places the other three, so the pictures have to be equally big to join without
    // gaps.
    const auto first = tile("cityBg_1", LoadTexture::INCITY_BG_1);
    const double width = first->width(), height = first->height();
    tile("cityBg_2", LoadTexture::INCITY_BG_2)->moveTo(width, 0);
    tile("cityBg_3", LoadTexture::INCITY_BG_2)->moveTo(0, height);
    tile("cityBg_4", LoadTexture::INCITY_BG_2)->moveTo(width, height);
}

void BaseCity::addGesture()
{
    const double top = MainUI::PADDING_TOP * App::getScaleX(), bottom = MainUI::PADDING_BOTTOM * App::getScaleX();
    gesture = make<DragZoomTweenGes>(this, true);
    gesture->setDragRectangle({0, top, App::STAGE_WIDTH, App::STAGE_HEIGHT - top - bottom}, width(), height());
    gesture->setMaxScale(1.5 * App::getDPIScale());
    gesture->setMinScale(0.5 * App::getDPIScale());
}

// Plots.

void BaseCity::buildPlots()
{
    const Ref<Texture> texture = LoadTexture::getTexture("img_grid_bg");
    for (int pos = 1; pos < kPlots; ++pos) {
        if (!BuildingPosition::exists(pos))
            continue;
        const Point place = gridXY(pos);
        const Ref<BuildingGrid> grid = createGrid(texture, pos);
        grid->moveTo(place.x, place.y);
        gridArray_[pos] = add(grid);
        buildingArray_[pos] = createBuilding();
    }
    // Has to come before startPlace(), which reckons with the scale.
    setScale(App::getDPIScale());
    const Point start = startPlace();
    move2XY(start.x, start.y);
}

void BaseCity::clearPlots()
{
    for (int pos = 1; pos < kPlots; ++pos)
        if (gridArray_[pos]) {
            buildingArray_[pos]->clear();
            gridArray_[pos]->dispose();
        }
    gridArray_ = {};
    buildingArray_ = {};
}

Ref<BuildingGrid> BaseCity::createGrid(Ref<Texture> texture, int pos) { return make<BuildingGrid>(std::move(texture), pos); }
Ref<BaseBuilding> BaseCity::createBuilding() { return make<Building>(this); }

// Null also for a real plot before buildPlots() and after clearPlots().
BaseBuilding* BaseCity::getBuilding(int pos) const { return BuildingPosition::exists(pos) ? buildingArray_[pos].get() : nullptr; }
BuildingGrid* BaseCity::getBuildingGrid(int pos) const { return BuildingPosition::exists(pos) ? gridArray_[pos].get() : nullptr; }

std::vector<Ref<BaseBuilding>> BaseCity::getBuildingsById(int id) const
{
    std::vector<Ref<BaseBuilding>> found;
    // Number 0 and the gaps have no building; level 0 is one still being built for the first time.
    for (const Ref<BaseBuilding>& building : buildingArray_)
        if (building && building->buildingData && building->buildingData->id == id && building->buildingData->lv > 0)
            found.push_back(building);
    return found;
}

void BaseCity::addOrUpdateBuild(const Ref<BuildingData>& data)
{
    BaseBuilding* building = getBuilding(data->pos);
    if (!building)
        return;
    BuildingGrid& grid = *getBuildingGrid(data->pos);
    building->init(data);
    // init() may have made the view just now, so adding it comes second. The level view is added
    // afterwards, to lie on top.
    grid.add(building->buildingView);
    if (data->isBuilding)
        grid.updateLevelView(*data);
    else
        grid.removeLevelView();
    grid.hasBuilding = true;
}

void BaseCity::removeBuild(int pos)
{
    BaseBuilding* building = getBuilding(pos);
    if (!building)
        return;
    // The view goes, but the BaseBuilding stays in the array for whatever is built here next.
    building->clear();
    getBuildingGrid(pos)->hasBuilding = false;
    getBuildingGrid(pos)->removeLevelView();
}

// Camera.

Point BaseCity::startPlace() const { return {-730 * scaleX() + App::STAGE_WIDTH / 2, -550 * scaleY() + App::STAGE_HEIGHT * 0.2}; }

void BaseCity::move2XY(double x, double y)
{
    // Keeps the town's edges from coming inside the screen: if the town is 2000 wide and the
    // screen 640, x stays between -1360 and 0.
    moveTo(std::max(std::min(x, 0.0), App::NO_SCALE_WIDTH - width()),
           std::max(std::min(y, 0.0), App::NO_SCALE_HEIGHT - height()));
}

// Taps. The gesture hears the same touches and moves the scene meanwhile.

void BaseCity::onTouch(Event& event)
{
    const auto touches = static_cast<TouchEvent&>(event).on(this);
    if (touches.size() != 1)
        return;
    const Touch& touch = *touches.front();
    if (touch.phase == TouchPhase::Began) {
        // A different scale when the finger lifts means that the town was zoomed meanwhile, so it
        // is no tap.
        beginScale_ = scaleX();
    } else if (touch.phase == TouchPhase::Ended && !event.defaultPrevented() && beginScale_ == scaleX() && isTap(touch)) {
        tap(touch.stage);
    }
}

void BaseCity::onTap(DisplayObject* sight, std::function<void()> tapped)
{
    sight->on(TouchEvent::kType, sight, [sight, tapped = std::move(tapped)](Event& event) {
        const Touch* touch = static_cast<TouchEvent&>(event).first(sight, TouchPhase::Ended);
        if (!touch || !touch->endedOn(sight) || !isTap(*touch))
            return;
        // The touch still reaches the town's onTouch(), which leaves it alone once the default is
        // prevented.
        event.preventDefault();
        tapped();
    });
}

void BaseCity::tap(Point global)
{
    // Where masks overlap, the lowest plot number wins.
    for (int pos = 1; pos < kPlots; ++pos) {
        const Ref<BuildingGrid> grid = gridArray_[pos];
        if (!grid || !grid->accurateHittest(global))
            continue;
        // Grid and view are held by a Ref, so that they outlive the call even if it leads to the
        // building's removal.
        if (grid->hasBuilding)
            Ref<BuildingView>(buildingArray_[pos]->buildingView)->accurateTouchEvent();
        else
            grid->accurateTouchEvent();
        return;
    }
    tapGround(global);
}

} // namespace game
