/*
 * Draws one march as a row: its coordinates, and for a known kind also an icon, a line of text,
 * and either a button that shows the place on the main UI or a plain arrow. lookOf picks these
 * from the raid type. The march must have watch data, since made and goTo both read from it.
 */
#include "client/game/city/buildingContent/WatchCell.h"

#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/ArmyState.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kWidth = 640, kIconX = 20, kIconHeight = 72, kTextX = 120, kRight = 620;
constexpr std::uint32_t kTextColor = 0xBEA389;

struct Look {
    const char* text = nullptr; ///< null: of a kind that isn't known
    bool isAttack = false;      ///< on the base itself
    bool hasWay = false;        ///< leads to a camp out on the map
};

// ATTACK_BLANK and ATTACK_RESOURCE are the two kinds that get the button. A kind outside the cases
// gives a null text.
Look lookOf(std::uint32_t raidType)
{
    switch (raidType) {
    case ArmyState::ATTACK_PLAYER:
    case ArmyState::WAR_RALLY:
    case ArmyState::WAR_RALLY_MARCH: return {"incoming March towards your base", true, false};
    case ArmyState::ATTACK_BLANK:
    case ArmyState::ATTACK_RESOURCE: return {"incoming March towards", false, true};
    case ArmyState::TRANSPORT_RESOURCE: return {"Incoming Caravan towards your base", false, false};
    case ArmyState::RALLY_HELP:
    case ArmyState::NORMAL_HELP: return {"有一只部队正向你城市进行增援", false, false};
    default: return {};
    }
}

} // namespace

void WatchCell::made()
{
    Container::made();
    addNew<Quad>(kWidth, HEIGHT)->setAlpha(0);
    const QueueWatchSubData& march = *march_->watch();
    add(DisplayUtil::createLabel($("X: {0}, Y: {1}", march.x, march.y), {.x = kTextX, .y = 54, .size = 24, .color = kTextColor}));
    // The coordinates are already added by now, so a march of an unknown kind still has a row with
    // them.
    const Look look = lookOf(march.raidType);
    if (!look.text)
        return;

    const auto icon = MapUIUtils::createImage(look.isAttack ? "enemy" : "zhencha", this,
                                              look.isAttack ? LoadTexture::MAP : LoadTexture::COMMON);
    icon->setScale(kIconHeight / icon->height()); // they come in two sizes
    icon->moveTo(kIconX, (HEIGHT - kIconHeight) / 2);
    double right = kRight;
    if (look.hasWay) {
        const auto button = DisplayUtil::createBtn1(
            $("goto"), this, {this, &WatchCell::goTo},
            {.type = DisplayUtil::BUTTON_GREEN, .x = kRight - 110, .y = (HEIGHT - 54) / 2, .width = 110, .height = 54});
        right = button->x();
    } else {
        const auto arrow = MapUIUtils::createImage("more", this);
        arrow->moveTo(kRight - arrow->width(), (HEIGHT - arrow->height()) / 2);
        right = arrow->x();
    }
    const auto text = add(DisplayUtil::createLabel($(look.text), {.x = kTextX, .y = 16, .size = 26, .color = kTextColor}));
    // The text ends 10 short of the button or arrow. With the button, `right` is 620 - 110 = 510,
    // which leaves 380: a label 475 wide is scaled to 0.8, while one that fits keeps its size.
    if (text->width() > right - kTextX - 10)
        text->setScale((right - kTextX - 10) / text->width());
}

void WatchCell::goTo()
{
    Game::instance->mainUI->showPlace(static_cast<int>(march_->watch()->x), static_cast<int>(march_->watch()->y));
}

} // namespace game
