/*
 * Lays out the name, plate, level badge, flag, health bar, shield countdown and prison mark of a
 * tile. `update()` first hides the common parts and then shows those the tile calls for, so
 * nothing of the previous tile remains. The rarer parts are removed and disposed of instead when
 * they aren't needed. The flag is not part of `update()`: `showResourceIcon()` adds it afterwards
 * from the stored relation.
 */
#include "client/game/map/view/TileViewUI.h"

#include <algorithm>
#include <cmath>

#include "client/game/map/BaseTileType.h"
#include "client/game/map/BossHealth.h"
#include "client/game/map/PlayerType.h"
#include "client/game/map/view/DefenceCDBar.h"
#include "client/game/map/vo/WorldStaticData.h"
#include "client/game/map/vo/WorldTileVO.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/ProgressBar.h"

namespace game {
namespace {

constexpr double kWidth = WorldStaticData::NO_SCALE_CELL_WIDHT;
constexpr double kPlateY = 90;
constexpr double kBadgeGap = 3;
constexpr std::uint32_t kHighestBadge = 30; ///< a higher level wears it too
constexpr double kNameWidth = 160, kNameHeight = 38;
constexpr double kHealthWidth = 125, kHealthY = -25;
constexpr double kPrisonY = -70;
constexpr double kCountdownX = -30;
constexpr Rect kHealthGrid{9, 9, 21, 4};

const char* plateOf(int relation)
{
    switch (relation) {
    case PlayerType::SELF: return "meCityNameBG";
    case PlayerType::ALLIANCE: return "alliCityNameBG";
    default: return "enemyCityNameBG";
    }
}

const char* flagOf(int relation)
{
    switch (relation) {
    case PlayerType::SELF: return "meOccupy";
    case PlayerType::ALLIANCE: return "friendOccupy";
    case PlayerType::EMEMY: return "enemyOccupy";
    default: return nullptr;
    }
}

template <class T> void end(Ref<T>& part)
{
    // The reference is cleared as the part goes, so a later tile finds null and makes a new one.
    if (part)
        std::exchange(part, nullptr)->removeFromParent(true);
}

} // namespace

TileViewUI::TileViewUI() : relation_(PlayerType::NULL_) { setTouchable(false); }

/// In the middle of the tile.
Image& TileViewUI::show(Ref<Image>& image, const std::string& texture, double y)
{
    if (!image)
        image = addNew<Image>();
    // The texture comes before the move because centring uses the width of the new picture.
    image->setTexture(LoadTexture::getTexture(texture, LoadTexture::MAP));
    image->moveTo((kWidth - image->width()) / 2, y);
    image->setVisible(true);
    return *image;
}

void TileViewUI::update(const WorldTileVO& tile, int relation, bool countdown)
{
    reset();
    relation_ = relation;
    const int kind = static_cast<int>(tile.t);
    if (BaseTileType::isHome(kind)) {
        show(plate_, plateOf(relation), kPlateY);
        // At index 0 the plate lies beneath the name, whichever of the two was made first.
        insert(plate_, 0);
    }
    if (!BaseTileType::isEmpty(kind)) {
        const std::string tag = tile.ln.empty() ? "" : "[" + tile.ln + "]";
        // A player's name is shown as it is, behind the alliance tag if there is one; other names
        // go through localization. The name must be set before `showLevel()`, which measures its
        // text.
        showName(BaseTileType::isHome(kind) ? tag + tile.n : $(tile.n));
        if (tile.l > 0)
            showLevel(tile.l);
    }
    showHealth(tile);
    showCountdown(countdown);
    if (tile.hasCaptive)
        show(prisonIcon, "prison", kPrisonY);
    else
        end(prisonIcon);
}

void TileViewUI::showName(const std::string& text)
{
    if (!name_) {
        name_ = MapUIUtils::createTextField({}, this, kNameWidth, kNameHeight, {.size = 15});
        name_->setOutlined(true);
        name_->moveTo((kWidth - kNameWidth) / 2, kPlateY);
    }
    name_->setText(text);
    name_->setVisible(true);
}

/// Before the name, so that nobody takes it for a neighbour's.
void TileViewUI::showLevel(std::uint32_t level)
{
    Image& badge = show(badge_, "level" + std::to_string(std::min(level, kHighestBadge)), 0);
    const bool onPlate = plate_ && plate_->visible();
    // The badge overlaps the plate by a third of its width: with the plate at x = 60 and a badge
    // 30 wide, it spans 40 to 70. Without a plate it ends 3 units before the text: for text 100
    // wide, (300 - 100) / 2 - 3 = 97.
    const double before = onPlate ? plate_->x() + badge.width() / 3 : (kWidth - name_->textSize().x) / 2 - kBadgeGap;
    badge.moveTo(std::round(before - badge.width()), kPlateY + (kNameHeight - badge.height()) / 2);
}

void TileViewUI::showHealth(const WorldTileVO& tile)
{
    if (!BaseTileType::isEliteBoss(static_cast<int>(tile.t))) {
        end(hpPrg_);
        return end(hpLbl_);
    }
    // Bar and label are made and removed together, so checking the bar is enough.
    if (!hpPrg_) {
        const auto skin = [](const char* name) {
            return make<NineSlice>(LoadTexture::getTexture(name, LoadTexture::MAP), kHealthGrid);
        };
        const auto background = skin("prg_Bg");
        const double height = background->layoutHeight();
        hpPrg_ = addNew<ProgressBar>();
        hpPrg_->setBackground(background);
        hpPrg_->setFill(skin("prg"));
        hpPrg_->resize(kHealthWidth, height);
        hpPrg_->moveTo((kWidth - kHealthWidth) / 2, kHealthY);
        hpLbl_ = addNew<Label>();
        hpLbl_->setFormat({.size = 16, .align = Align::Center});
        hpLbl_->setVAlign(VAlign::Middle);
        hpLbl_->resize(kHealthWidth, 30);
        // Centres the label, 30 high, on the bar: for a bar 22 high, y is -25 + (22 - 30) / 2 =
        // -29.
        hpLbl_->moveTo(hpPrg_->x(), kHealthY + (height - 30) / 2);
    }
    hpPrg_->setValue(tile.hp);
    hpLbl_->setText(healthText(tile.hp));
}

void TileViewUI::showCountdown(bool shown)
{
    if (!shown)
        return end(countdown_);
    // A countdown that is already there stays, and with it the time it shows.
    if (!countdown_)
        countdown_ = addNew<DefenceCDBar>();
    countdown_->setX(kCountdownX);
}

void TileViewUI::showResourceIcon()
{
    // Where `flagOf()` knows no flag for the relation, the tile stays unmarked; `reset()` has
    // hidden any older flag.
    if (const char* flag = flagOf(relation_))
        show(occupied_, flag, 0);
}

void TileViewUI::reset()
{
    relation_ = PlayerType::NULL_;
    // Health, countdown and prison mark are missing here because `update()` settles each of them
    // by itself.
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{plate_, name_, badge_, occupied_})
        if (part)
            part->setVisible(false);
}

} // namespace game
