/*
 * Shows the world as one picture and moves the camera to the spot that is tapped. The atlas is
 * loaded first; its callback builds the picture and buttons and asks the server for the bases. The
 * reply adds a star for a base and records its tile in bases_, which a later tap searches so that
 * it can snap to a base nearby.
 */
#include "client/game/map/UI/ThumbMap.h"

#include <cmath>

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/map/UI/ThumbMapHelpPanel.h"
#include "client/game/map/UI/ThumbMapStar.h"
#include "client/game/map/view/WorldView.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadAssets.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Map.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

// Drawing the stars and reading the taps must use this same factor, on both axes. A world 310
// tiles wide would have 620 / 310 = 2 units to a tile.
constexpr double kUnitsPerTile = ThumbMap::W / WorldStaticData::MAP_H_COUNT;
constexpr double kThumb = 80; ///< the least that a finger hits

} // namespace

ThumbMap::ThumbMap() { setScale(App::getScaleX()); }

void ThumbMap::initialize()
{
    LayoutGroup::initialize();
    assets_ = make<LoadAssets>(AssetsTagInXml::THUMB_MAP, this, [this] { createContent(); });
}

void ThumbMap::onDispose()
{
    // Emptying the member first means that a second disposal finds nothing to clear. It is also
    // null if the map was never initialized.
    if (const auto assets = std::exchange(assets_, nullptr))
        assets->clearTempAtlas();
    LayoutGroup::onDispose();
}

void ThumbMap::createContent()
{
    // The stage height in this map's own units, since its content is scaled.
    const double height = App::STAGE_HEIGHT / scaleY();
    picture_ = addNew<Container>();
    map_ = MapUIUtils::createImage("map", picture_, AtlasNames::THUMB_MAP);
    map_->on(TouchEvent::kType, this, &ThumbMap::onTouch);
    picture_->moveTo(static_cast<int>((App::NO_SCALE_WIDTH - map_->width()) / 2),
                     static_cast<int>((height - map_->height()) / 2));

    const auto help =
        MapUIUtils::createButtonBySkinLink("help", "helpClick", {this, &ThumbMap::showHelp}, this, {}, LoadTexture::COMMON);
    help->setName("help");
    help->setMinTouchSize(kThumb, kThumb);
    help->moveTo(30, 20);
    const auto exit = MapUIUtils::createButtonBySkinLink("closeBtn", "closeclickBtn", {this, &ThumbMap::close}, this);
    exit->setName("close");
    exit->moveTo(App::NO_SCALE_WIDTH - 17 - LoadTexture::getTexture("closeBtn", LoadTexture::THEMES)->width(), 20);

    // The handler is registered before the request goes out, so the reply finds it in place.
    Conn::onReply(Protocol::S_THUMB_MAP_DATA, this, &ThumbMap::showBases);
    Conn::send(Protocol::C_THUMB_MAP_DATA, Value::object());
}

void ThumbMap::showBases(const Value& data)
{
    Ref<ThumbMapStar> mine;
    for (const Value& base : data["position"].items()) {
        const double x = base["X"].toNumber(), y = base["Y"].toNumber();
        // A base outside the world gets neither a star nor an entry that taps could snap to.
        if (!WorldStaticData::isInWorld(x, y))
            continue;
        bases_.push_back({x, y});
        const auto star = picture_->addNew<ThumbMapStar>(base["username"].toText());
        star->moveTo(X + x * kUnitsPerTile, Y + y * kUnitsPerTile);
        if (star->isMine())
            mine = star;
    }
    // Waits until the stars are all added, as later ones would cover it.
    picture_->bringToTop(mine);
}

void ThumbMap::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(map_, TouchPhase::Ended);
    // A tap counts if the finger lifts over the map and has hardly moved. Both points are in stage
    // units, hence the scaled tolerance.
    if (!touch || !touch->endedOn(map_) ||
        std::hypot(touch->stage.x - touch->beganStage.x, touch->stage.y - touch->beganStage.y) >
            App::TOUCH_OFFSET * App::getScaleX())
        return;
    const Point point = touch->in(map_);
    // Reverses the placing in showBases(): at 2 units to a tile, x = 210 is tile (210 - 10) / 2 =
    // 100. This is done before close(), while the picture is still up.
    const Point target = targetOf({(point.x - X) / kUnitsPerTile, (point.y - Y) / kUnitsPerTile});
    close();
    Game::worldView()->moveToPosition(static_cast<int>(target.x), static_cast<int>(target.y));
}

/// The nearest base, if one is near.
Point ThumbMap::targetOf(Point tile) const
{
    Point target = tile;
    // Starting at the limit rules out bases too far off. Distances are cut to whole tiles, so 24.9
    // counts as 24 and hits, while 25 misses; on a tie the earlier base stays.
    int nearest = DISTANCE;
    for (const Base& base : bases_)
        if (const int distance = static_cast<int>(std::hypot(base.x - tile.x, base.y - tile.y)); distance < nearest) {
            nearest = distance;
            target = {base.x, base.y};
        }
    return target;
}

void ThumbMap::close() { PopUpManager::removePopUp(this, true); }
void ThumbMap::showHelp() { PopUpManager::addPopUp(make<ThumbMapHelpPanel>()); }

} // namespace game
