/*
 * Turns tile data into a ground picture, an optional building animation and an optional shield.
 * `update()` compares the tile and its `Look` with what was shown last and redoes only the parts
 * that differ, which keeps running animations undisturbed. The names and marks are a separate
 * object in another layer, so they are scaled and moved here in parallel with the tile.
 */
#include "client/game/map/view/TileViewContainer.h"

#include "client/App.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/PlayerType.h"
#include "client/game/map/ResourcePointType.h"
#include "client/game/map/view/TileViewUI.h"
#include "client/game/map/vo/MapTexture.h"
#include "client/game/map/vo/WorldStaticData.h"
#include "client/game/map/vo/WorldVO.h"
#include "client/gameData/RoleData.h"
#include "client/textures/HAssetsManager.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

using W = WorldStaticData;
using R = ResourcePointType;

constexpr int kFrameRate = 8;
constexpr int kHeight = 2 * W::NO_SCALE_CELL_HEIGHT;
constexpr double kShieldTop = 10;

struct Kind {
    const char* art = nullptr; ///< what the names of its frames begin with
    int resource = R::NUL;
};

// The index is the tile's `t`, so the order of the rows matters. A row without art shows bare
// ground, and `kindOf()` treats a `t` beyond the table the same way.
constexpr Kind kKinds[] = {
    {},
    {"superMarket", R::SHOP},
    {"water", R::WINE},
    {"furnitureStore", R::FURNITURE},
    {"hardwareStore", R::HARDWARE},
    {"refugeeCamp", R::REFUGEE},
    {"gasStation", R::OIL},
    {"gunStore/gunStore_", R::GUN},
    {"armyBase", R::ARMY},
    {"basePoint"},
    {},
    {"tent"},
    {"gunStore/gunStore_", R::GUN},
    {"supllyBox", R::GUN},
    {"superSupllyBox", R::GUN},
    {"boos/boos_", R::GUN},
};

Kind kindOf(const WorldTileVO& tile) { return tile.t < std::size(kKinds) ? kKinds[tile.t] : Kind{}; }

} // namespace

TileViewContainer::TileViewContainer() : resourceType_(R::NUL), ground_(addNew<Image>()), ui_(make<TileViewUI>())
{
    setScale(W::scale);
    ui_->setScale(W::scale);
}

TileViewContainer::Look TileViewContainer::lookOf(const WorldTileVO& tile)
{
    // `def` is an end time in seconds while the clock runs in milliseconds, hence the factor 1000.
    Look look{PlayerType::of(tile), tile.def * 1000.0 > TimeSync::now(), false};
    // On the player's own base the defence queue has a say as well: without an entry there the
    // shield goes, even if `def` still lies ahead.
    if (tile.def > 0 && tile.x == RoleData::x && tile.y == RoleData::y) {
        // The player's own shield may be over before the tile tells.
        look.countdown = SceneManager::getInstance().queueManager->getFirst(QueueType::DEFENCE);
        look.shield = look.shield && look.countdown;
    }
    return look;
}

void TileViewContainer::update(WorldTileVO& tile)
{
    const Look look = lookOf(tile);
    // An empty `shown_` equals no tile, so the first call always draws.
    if (shown_ == tile && look_ == look)
        return;
    const bool moved = !shown_ || shown_->x != tile.x || shown_->y != tile.y;
    if (moved) {
        place(tile);
        showGround(tile);
    }
    const Kind kind = kindOf(tile);
    resourceType_ = kind.resource;
    // This compares pointers, not text. Should two equal names have different addresses, the
    // frames are merely loaded again.
    if (moved || !shown_ || kindOf(*shown_).art != kind.art)
        showBuilding(kind.art);
    showShield(look.shield);
    // This must come before `showResourceIcon()`, because it hides the old flag and stores the
    // relation from which the new one is chosen.
    ui_->update(tile, look.relation, look.countdown);
    if (resourceType_ != R::NUL)
        ui_->showResourceIcon();
    look_ = look;
    shown_ = tile; // its ground is known now
}

const WorldTileVO& TileViewContainer::worldVO() const
{
    static const auto& none = *new WorldTileVO;
    return shown_ ? *shown_ : none;
}

void TileViewContainer::place(const WorldTileVO& tile)
{
    const Point anchor = WorldVO::anchorOf(static_cast<int>(tile.x), static_cast<int>(tile.y));
    moveTo(anchor.x, anchor.y);
    ui_->moveTo(anchor.x, anchor.y);
}

void TileViewContainer::showGround(WorldTileVO& tile)
{
    ground_->setTexture(MapTexture::getTextureByKey(tile.textureKey()));
    // Pictures stand on the lower edge of the cell: in a cell 172 high, one of 200 gets y = -28
    // and rises above it.
    ground_->setY(kHeight - ground_->height());
}

void TileViewContainer::showBuilding(const char* art)
{
    if (!art) {
        if (building_) {
            // The clip is kept, hidden and paused, for the next tile that has a building.
            building_->pause();
            building_->setVisible(false);
        }
        return;
    }
    if (!building_) {
        building_ = make<MovieClip>(std::vector<Ref<Texture>>{}, kFrameRate);
        // Index 1 is just above the ground and below a shield that may be there already.
        insert(building_, 1);
    }
    building_->setFrames(MapTexture::frames(art));
    // The height is that of the new frames, so this has to follow `setFrames()`.
    building_->setY(kHeight - building_->height());
    building_->setVisible(true);
    building_->pause();
    if (building_->numFrames() > 1) {
        building_->setCurrentFrame(Utils::ranRange(0, building_->numFrames() - 1)); // neighbours don't move in step
        building_->play();
    }
}

void TileViewContainer::showShield(bool shown)
{
    // A shield that stays is left alone, so its animation doesn't start over.
    if (shown == static_cast<bool>(shield_))
        return;
    if (!shown)
        return std::exchange(shield_, nullptr)->removeFromParent(true);
    shield_ = addNew<MovieClip>(MapTexture::frames("def"), kFrameRate);
    shield_->moveTo((W::NO_SCALE_CELL_WIDHT - shield_->width()) / 2, kShieldTop);
    shield_->play();
}

void TileViewContainer::showFilterEffect() { ColorUtil::addFilter(this); }

} // namespace game
