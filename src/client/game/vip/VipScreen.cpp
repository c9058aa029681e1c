/*
 * Builds the VIP screen once its assets are loaded: the points bar, two item buttons, a grid of
 * ten level tiles and a status table. After that nothing is rebuilt; `showTime` and `showNumbers`
 * write new values into the parts that exist. The VIP manager's time event drives the first, a
 * player data reply drives the second and may refresh the tiles as well. Buttons lead to the items
 * and tiles to the detail screen, both with this screen as the one to return to.
 */
#include "client/game/vip/VipScreen.h"

#include "client/Manager/NavManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/moreInfo/HeroMoreInfoType.h"
#include "client/game/moreInfo/SurvivorMoreInfoPanel.h"
#include "client/game/vip/VipBtn.h"
#include "client/game/vip/VipItems.h"
#include "client/game/vip/VipProgressBar.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Login.h"
#include "runtime/display/Image.h"

namespace game {

class VipDetailScreen;

SCREEN(VipScreen, "vipScreen")

namespace {

constexpr double kWidth = 640, kEdge = 20, kButtonsTop = 226, kTilesTop = 300, kStatusTop = 544, kRow = 40;
constexpr int kLevels = 10, kColumns = 5;

} // namespace

VipScreen::VipScreen() : BaseScreen(AssetsTagInXml::VIP) { setTitle("VIP"); }

// The two show methods write to `bar_` and `values_`, so they come after the parts are built.
// Calling them here fills the screen before any event arrives.
void VipScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    bar_ = addNew<VipProgressBar>();
    addItemButtons(kButtonsTop);
    addTiles(kTilesTop);
    addStatus(kStatusTop);
    showTime();
    showNumbers();
    _sceneManager.vipManager->on(VipManager::VIP_TIME_UPDATE, this, &VipScreen::showTime);
    Conn::onReply(Protocol::S_PLAYER_DATA, this, &VipScreen::onPlayerData);
}

void VipScreen::addItemButtons(double y)
{
    double x = 70;
    for (const char* key : {"Add Points", "Active VIP"}) {
        // The translated label is captured by value, since the tap comes long after the loop has
        // ended, and `VipItems::open` tells the two buttons apart by it.
        DisplayUtil::createBtn1($(key), this, {this, [label = $(key)](Event&) { VipItems::open(label, screen<VipScreen>()); }},
                                {.type = DisplayUtil::BUTTON_GREEN, .x = x, .y = y, .width = 230});
        x += 270;
    }
}

void VipScreen::addTiles(double y)
{
    // The space left between the edges after five tiles is shared among the four gaps.
    constexpr double gap = (kWidth - 2 * kEdge - kColumns * VipBtn::SIZE) / (kColumns - 1);
    for (int i = 0; i < kLevels; ++i) {
        const auto tile = addNew<VipBtn>(i + 1);
        tile->setName("level_" + std::to_string(i + 1));
        // The integer remainder gives the column and the integer quotient the row: i = 6, which is
        // level 7, lands in the second column of the second row.
        tile->moveTo(kEdge + i % kColumns * (VipBtn::SIZE + gap), y + i / kColumns * (VipBtn::SIZE + gap));
        tile->on("triggered", this, [this, level = i + 1](Event&) { openLevel(level); });
        tiles_.push_back(tile);
    }
}

void VipScreen::addStatus(double y)
{
    MapUIUtils::createImage("redTitleBg", this)->setY(y);
    add(DisplayUtil::createLabel(
        $("Status"),
        {.y = y + 10, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .align = Align::Center, .width = kWidth}));
    y += 56;
    // In the order of `Row`, because one index picks both the label here and the value in
    // `values_`.
    constexpr const char* kLabels[] = {"Remaining Time:", "Currente Level:", "Total points:", "Next login:", "Continuous Login:"};
    for (int row = 0; row < Rows; ++row, y += kRow) {
        // Every second row gets a backing, added before the labels so that it lies beneath them.
        if (row % 2 == 1)
            add(DisplayUtil::createRoundRect(kEdge, y, kWidth - 2 * kEdge, kRow, 1));
        add(DisplayUtil::createLabel($(kLabels[row]), {.x = kEdge + 14, .y = y + 8, .shrinks = true, .width = 330}));
        values_[row] = add(DisplayUtil::createLabel(
            "", {.x = 390, .y = y + 8, .color = ink::BRIGHT, .align = Align::Right, .shrinks = true, .width = 216}));
    }
    // The loop has moved `y` past the last row: from 600 by five rows of 40 to 800, so the button
    // sits at 812.
    DisplayUtil::createBtn1($("More Information"), this,
                            {this, [](Event&) { SurvivorMoreInfoPanel::open(HeroMoreInfoType::VIP); }},
                            {.x = (kWidth - 260) / 2, .y = y + 12, .width = 260});
}

void VipScreen::openLevel(int level)
{
    _sceneManager.navManager->showKeptScreen(screen<VipDetailScreen>(), {{"complete", screen<VipScreen>()}},
                                             Value::object({{"level", level}}));
}

void VipScreen::showTime()
{
    // Divided by 1000 for `Int2Time`; zero or less shows the text for inactive VIP instead of a
    // time.
    const double left = _sceneManager.vipManager->freshRemainTime;
    values_[Remaining]->setText(left > 0 ? Utils::Int2Time(left / 1000) : $("未激活"));
}

void VipScreen::showNumbers()
{
    bar_->setNum(RoleData::vipPoint);
    values_[Level]->setText(std::to_string(RoleData::vipLevel));
    values_[Points]->setText(Utils::numFormat(RoleData::vipPoint));
    values_[NextLogin]->setText(Utils::numFormat(RoleData::loginPoint));
    values_[Logins]->setText(Utils::numFormat(RoleData::loginDay));
}

// The numbers are read from `RoleData`, whatever the reply holds. The reply itself only decides
// whether the tiles need a refresh, which happens when it carries points or VIP time.
void VipScreen::onPlayerData(const Value& data)
{
    showNumbers();
    if (data.has("vippoint") || data.has("vipcd"))
        for (const auto& tile : tiles_)
            tile->refresh();
}

} // namespace game
