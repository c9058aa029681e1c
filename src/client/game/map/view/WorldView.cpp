/*
 * Runs the world map's scene: camera, tile blocks, taps, scouts and marches. A drag or a jump
 * first writes the camera's place into WorldVO, then gameScreenTranstion hands blocks that fell
 * behind to places ahead, and the end of the move requests tiles if blocks changed. Replies update
 * the model at once and are drawn together a little later. init has to run before the other
 * members are used, since it creates the model, the blocks and the march layers they work on.
 */
#include "client/game/map/view/WorldView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "client/App.h"
#include "client/Manager/QueueManager.h"
#include "client/core/DragZoomTweenGes.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/UI/March.h"
#include "client/game/map/view/GameScreenView.h"
#include "client/game/map/view/MapCoordinateBar.h"
#include "client/game/map/view/MarchLayers.h"
#include "client/game/map/view/ReturnArrow.h"
#include "client/game/map/view/TileViewContainer.h"
#include "client/game/map/vo/MapTexture.h"
#include "client/game/media/SoundManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "protocol/Map.h"
#include "runtime/display/Image.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

using W = WorldStaticData;

// These are factors on the scale the view has when the gesture is created, not absolute scales.
constexpr double kMinZoom = 0.7, kMaxZoom = 1.5;
constexpr int kScoutFrameRate = 8;
/// Nothing can be done with the empty land along the edge of the world.
constexpr std::uint32_t kEdge = 5;

// Decides whether a tap opens the panel. Empty land at column 3 stays closed because 3 is below
// kEdge, while a tile with something on it is open wherever it lies.
bool isOpen(const WorldTileVO& tile)
{
    const auto inner = [](std::uint32_t place) { return place >= kEdge && place <= W::MAP_H_COUNT - kEdge; };
    return !BaseTileType::isEmpty(static_cast<int>(tile.t)) || (inner(tile.x) && inner(tile.y));
}

bool contains(const std::vector<GridPoint>& points, GridPoint point)
{
    return std::find(points.begin(), points.end(), point) != points.end();
}

} // namespace

// Constructor and destructor are defined here because the header only declares GameScreenView, and
// a unique_ptr needs the full type to delete it.
WorldView::WorldView() = default;
WorldView::~WorldView() = default;

double WorldView::getScale()
{
    const WorldView* map = Game::worldView();
    return map ? map->scaleX() : App::getMinScale();
}

// ---------------------------------------------------------------- set-up

void WorldView::init()
{
    W::initWithStageWidhtHeight(static_cast<int>(App::STAGE_WIDTH), static_cast<int>(App::STAGE_HEIGHT));
    // Only the map's own: the report of a scout begins with the same word.
    scouts_ = make<MovieClip>(MapTexture::frames("scout"), kScoutFrameRate);
    scouts_->moveTo((W::NO_SCALE_CELL_WIDHT - scouts_->width()) / 2, 0);

    worldVO_ = std::make_unique<WorldVO>();
    tiles_ = addNew<Container>();
    UIContainer = addNew<Container>();
    UIContainer->setTouchable(false);
    createBlocks();
    marches_ = make<MarchLayers>(*this);
    createGesture();
    Conn::onReply(Protocol::S_MAP_BUILDING_DATA, this, &WorldView::showTiles);
    on(TouchEvent::kType, this, &WorldView::onTouch);
    coordinates_ = make<MapCoordinateBar>();

    // Has to follow everything above: the jump fills the blocks, sends the first request, whose
    // reply handler must be in place, and hides coordinates_ without a null check.
    moveToPosition(static_cast<int>(RoleData::x), static_cast<int>(RoleData::y));
    showMarchesOnTheirWay();
}

void WorldView::createBlocks()
{
    for (int x = 0; x < W::INIT_SCREEN_H_COUNT; ++x)
        for (int y = 0; y < W::INIT_SCREEN_V_COUNT; ++y) {
            // blocks_ owns the views; the model gets plain pointers, which hold as long as blocks_
            // keeps its elements.
            blocks_.push_back(std::make_unique<GameScreenView>(x, y, tiles_, UIContainer));
            worldVO_->gameScreenViewArr.push_back(blocks_.back().get());
        }
    cameraMoved();
}

void WorldView::createGesture()
{
    gesture_ = make<DragZoomTweenGes>(
        this, true, [this] { onMove(); }, [this] { onBegin(); }, [this] { onEnd(); });
    // The rectangle reaches half a cell past the stage on the left and one cellHeight past the
    // top, but ends at the stage's right and bottom edges. With a stage of 1000 by 600, cellWidth
    // 200, cellWidthHalf 100 and cellHeight 50 it is {-100, -50, 1100, 650}.
    const double left = -W::cellWidthHalf, top = -W::cellHeight;
    gesture_->setDragRectangle({left, top, W::stageWidth + W::cellWidth + left, W::stageHeight - top}, W::width, W::height);
    gesture_->setMaxScale(kMaxZoom * scaleX());
    gesture_->setMinScale(kMinZoom * scaleX());
}

void WorldView::showMarchesOnTheirWay()
{
    // Marches may have set out before this scene existed, so they are taken from the army queues;
    // a queue without army data is passed over.
    for (const auto& queue : SceneManager::getInstance().queueManager->getQueues(QueueType::ARMY))
        if (const QueueArmySubData* army = queue->army())
            updateTroopMove(army->path);
}

// ---------------------------------------------------------------- hands

void WorldView::onBegin()
{
    cameraMoved();
    coordinates_->show();
    coordinates_->setCoord(worldVO_->screenCenterIndex());
}

void WorldView::onMove()
{
    // The model must know the new camera place before gameScreenTranstion asks it which block is
    // now the centre.
    cameraMoved();
    gameScreenTranstion();
    coordinates_->setCoord(worldVO_->screenCenterIndex());
    ReturnArrow::getInstance().refreshReturnArrow();
}

void WorldView::onEnd()
{
    // onMove only leaves the flag set by changeBlocks, so a long drag over several blocks costs
    // one request, sent when it ends. The exchange clears the flag, and a drag within the same
    // blocks sends nothing.
    if (std::exchange(needsTiles_, false))
        sendBuildingData();
    coordinates_->hide();
}

void WorldView::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended);
    if (!touch || touch->cancelled || !touch->isOn(tiles_))
        return;
    // A drag ends with the same touch phase as a tap, so the distance from the start tells them
    // apart. The limit grows with the app's scale: an offset of 10 at scale 2 allows 20 pixels.
    const double moved = std::hypot(touch->stage.x - touch->beganStage.x, touch->stage.y - touch->beganStage.y);
    if (moved <= App::TOUCH_OFFSET * App::getScaleX())
        select(touch->in(tiles_));
}

void WorldView::select(Point point)
{
    TileViewContainer* view = nullptr;
    for (std::size_t i = 0; i < blocks_.size() && !view; ++i)
        view = blocks_[i]->touchTileViewContainerAt(point);
    if (!view)
        return;
    const WorldTileVO tile = view->worldVO();
    selectX = tile.x;
    selectY = tile.y;
    SoundManager::getInstance().playEffect(BaseTileType::getSoundEffectID(static_cast<int>(tile.t)));
    // Only the panel is held back for closed land; the tile still becomes the selection, sounds
    // and lights up.
    if (isOpen(tile))
        MapUIManager::getInstance().popTouchCellPanel(tile);
    view->showFilterEffect();
}

// ---------------------------------------------------------------- camera

void WorldView::cameraMoved()
{
    WorldVO::x = x();
    WorldVO::y = y();
    WorldVO::zoom = scaleX();
    // createBlocks calls this before init has made the march layers.
    if (marches_)
        marches_->renderPath();
}

void WorldView::moveToPosition(int tileX, int tileY)
{
    // trainstionXY is asked before the view moves and cameraMoved runs, so the model gets the
    // current zoom by hand.
    WorldVO::zoom = scaleX();
    const double z = scaleX();
    const Point place =
        worldVO_->trainstionXY(std::clamp(tileX, 0, W::MAP_H_COUNT - 1), std::clamp(tileY, 0, W::MAP_V_COUNT - 1));
    // Keeps the camera off the world's rim. With a width of 2000, cellWidthHalf 100 and zoom 0.5,
    // x stays between -950 and -50.
    moveTo(std::trunc(std::clamp(place.x, -(W::width - W::cellWidthHalf) * z, -W::cellWidthHalf * z)),
           std::trunc(std::clamp(place.y, -(W::height - W::cellHeight) * z, -W::cellHeight * z)));
    cameraMoved();
    gameScreenTranstion(true);
    // A jump ends like a drag: tiles are requested if the blocks changed, and the coordinates are
    // hidden.
    onEnd();
    ReturnArrow::getInstance().refreshReturnArrow();
}

void WorldView::leftStage()
{
    Container::leftStage();
    ReturnArrow::getInstance().removeFromParent();
    // The bar is missing if the view leaves the stage before init.
    if (coordinates_)
        coordinates_->hide();
}

void WorldView::setVisible(bool visible)
{
    Container::setVisible(visible);
    ReturnArrow::getInstance().refreshReturnArrow();
}

// ---------------------------------------------------------------- tiles

void WorldView::gameScreenTranstion(bool sort)
{
    if (worldVO_->oldGSPoint() != worldVO_->newGSPoint())
        changeBlocks();
    if (sort)
        sortTiles();
    updateScouts();
}

void WorldView::changeBlocks()
{
    // Both lists depend on the old and the new centre, so they are taken before updateGSPoint
    // below moves the old one on.
    const auto needed = worldVO_->newNeedTransitionGameScreenVOPoints();
    const auto staying = worldVO_->notNeedTransitionGameScreenVOPoints();
    std::vector<GameScreenView*> free;
    for (const auto& block : blocks_)
        if (!contains(staying, {block->indexX, block->indexY}))
            free.push_back(block.get());

    // Before the first placing there is no old centre, hence no blocks whose mark has to be taken
    // back.
    const bool isFirst = worldVO_->oldGSPoint() == GridPoint{-1, -1};
    for (const GridPoint point : isFirst ? std::vector<GridPoint>{} : worldVO_->oldNeedTranstionGameScreenVOPoints())
        worldVO_->setGameScreenVOIsHaingViewAtXY(point.x, point.y, false);
    for (std::size_t i = 0; i < free.size(); ++i) {
        GameScreenView& block = *free[i];
        // Near the world's edge fewer places are needed than blocks are free. With nine free and
        // four needed, blocks 0 to 3 get places and 4 to 8 are emptied and parked at -1, which is
        // no place in the world.
        if (i >= needed.size()) {
            block.indexX = block.indexY = -1;
            block.removeAllTileViewFromStage();
            continue;
        }
        block.indexX = needed[i].x;
        block.indexY = needed[i].y;
        block.changeTileVoScreenIndexXY();
        block.updateTileViews();
        worldVO_->setGameScreenVOIsHaingViewAtXY(needed[i].x, needed[i].y, true);
    }
    worldVO_->updateGSPoint();
    needsTiles_ = true;
    // Tiles have moved to other places, so the next sortTiles must do its work. During a drag that
    // waits until drawTiles, because onMove doesn't ask for sorting.
    sorted_ = false;
}

/// What lies further down is drawn over what lies behind it.
void WorldView::sortTiles()
{
    if (std::exchange(sorted_, true))
        return;
    tiles_->sortChildren(
        [](const DisplayObject* a, const DisplayObject* b) { return a->y() != b->y() ? a->y() < b->y() : a->x() < b->x(); });
}

void WorldView::sendBuildingData()
{
    const GridPoint center = worldVO_->screenCenterIndex();
    Conn::send(Protocol::C_MAP_BUILDING_DATA,
               {{"k", 1}, {"x", center.x}, {"y", center.y}, {"xs", W::screenPerCellHCount}, {"ys", W::screenPerCellVCount}});
}

void WorldView::showTiles(const Value& data)
{
    for (const Value& tile : data["map"].items())
        worldVO_->updateTileVo(tile);
    // Messages come in bunches: what they change is drawn once.
    if (!std::exchange(tilesChanged_, true))
        Loop::get().after(0, this, [this] { drawTiles(); });
}

void WorldView::drawTiles()
{
    // Cleared first, so that data arriving from here on schedules a new drawing.
    tilesChanged_ = false;
    for (const auto& block : blocks_)
        block->updateTileViews();
    sortTiles();
}

Value WorldView::getValueByXYAndKey(std::uint32_t tileX, std::uint32_t tileY, std::string_view key) const
{
    return worldVO_->getValueByXYAndKey(tileX, tileY, key);
}

void WorldView::updateScouts()
{
    // Without scouts out, or with their tile in no block that is shown, there is nothing to hang
    // the clip on, so it is stopped and taken off.
    const GameScreenView* block = isHaveScoutCD ? worldVO_->blockOf(scoutX, scoutY) : nullptr;
    if (!block) {
        scouts_->stop();
        scouts_->removeFromParent();
        return;
    }
    // The remainder gives the tile's place within its block: with 10 tiles across a block, column
    // 27 is number 7.
    TileViewContainer* tile =
        block->tileView(static_cast<int>(scoutX) % W::screenPerCellHCount, static_cast<int>(scoutY) % W::screenPerCellVCount);
    if (scouts_->parent() != tile)
        tile->add(scouts_);
    scouts_->play();
}

// ---------------------------------------------------------------- marches

void WorldView::updateTroopMove(const Value& march) { marches_->updateTroopMove(march); }

// Needs init to have run. It sends no request and leaves the camera and needsTiles_ as they are.
void WorldView::reset()
{
    marches_->reset();
    March::armyDic.clear();
    for (const auto& block : blocks_)
        block->reset();
}

} // namespace game
