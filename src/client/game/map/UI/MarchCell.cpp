/*
 * Builds one list row out of a Value and acts on its buttons. The type read in made() decides
 * nearly everything that follows: which pictures, which lines of text, which queue event drives
 * the bar and which buttons appear. The uid names the march to the server and to the hero and
 * queue managers, while the row's own x and y serve the target text and the jump on the map.
 */
#include "client/game/map/UI/MarchCell.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/UI/MarchCDBar.h"
#include "client/game/map/view/WorldView.h"
#include "client/globals/GameType.h"
#include "client/net/Conn.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Map.h"

namespace game {
namespace {

constexpr double kWidth = 640, kHeight = 230, kTextRight = 620, kTextWidth = 360, kLineHeight = 32;
constexpr double kBarY = 128, kButtonY = 165, kButtonWidth = 110, kButtonHeight = 54;

SceneManager& managers() { return SceneManager::getInstance(); }

} // namespace

bool MarchCell::is(std::initializer_list<int> types) const { return std::find(types.begin(), types.end(), type_) != types.end(); }

void MarchCell::made()
{
    Container::made();
    // These three are read before the parts are added, because the add methods choose by type_,
    // uid_ and queue_.
    type_ = row_["type"].toInt();
    uid_ = row_["uid"].toText();
    queue_ = row_["queue"].native<QueueData>();
    // The transparent quad spans the full 640 by 230, however little the row's other children
    // cover.
    addNew<Quad>(kWidth, kHeight)->setAlpha(0);
    addPictures();
    addTexts();
    addBar();
    addButtons();
}

void MarchCell::addPictures()
{
    const auto troops = MapUIUtils::createImage("teamIcon", this);
    troops->moveTo(20, 14);
    if (type_ == ArmyState::TRANSPORT_RESOURCE)
        return;
    // A returning march looks like any other by its type, so its army's path tells whether it was
    // a joint one. queue_ is tested first because it may be null.
    const bool together = is({ArmyState::WAR_RALLY_MARCH, ArmyState::WAR_RALLY}) ||
                          (type_ == ArmyState::RETURN && queue_ && queue_->army()->path["isLegionBattle"].toInt() == 1);
    const double x = troops->x() + troops->width() + 10;
    // The hero is looked up by the march's uid, and only if the row claims one. A null result
    // leaves the place empty.
    if (together)
        MapUIUtils::createImage("group", this)->moveTo(x, 14);
    else if (const Ref<HeroVO> hero = row_["hasHero"].toFlag() ? managers().heroManager->getHeroByMid(uid_) : nullptr)
        addNew<HeroIcon>(hero, false)->moveTo(x, 14);
}

void MarchCell::addTexts()
{
    using S = ArmyState;
    const std::string troops = $("Ammo:") + Utils::numFormat(row_["ammo"].toNumber());
    const std::string target = $("Marching To:") + $("X: {0}, Y: {1}", row_["x"], row_["y"]);
    // A type that matches no branch below leaves this empty, and the row then has no text.
    std::vector<std::string> lines;
    if (is({S::RETURN, S::ATTACK_PLAYER, S::ATTACK_BLANK, S::ATTACK_RESOURCE, S::NORMAL_HELP, S::WAR_RALLY_MARCH, S::BOSS_WAR,
            S::JOINT_BOSS_WAR}))
        lines = {$("Marching"), troops, target};
    else if (type_ == S::PLUNDER_RESOURCE)
        lines = {$("Looting"), troops};
    else if (type_ == S::IN_BLANK)
        lines = {$("camping"), troops, target};
    else if (type_ == S::HELP_IN_OTHER)
        lines = {$("Reinforcements"), troops, target};
    else if (is({S::TRANSPORT_RESOURCE, S::TRANSPORT_RESOURCE_RETURN}))
        lines = {$("In transportation"), target};
    else if (type_ == S::WAR_RALLY)
        lines = {$("战争集结"), troops, target};
    // Three lines land at 16, 48 and 80, which keeps them above the bar at 128.
    double y = 16;
    for (const std::string& line : lines) {
        add(DisplayUtil::createLabel(
            line, {.x = kTextRight - kTextWidth, .y = y, .color = 0xFFFFFF, .align = Align::Right, .width = kTextWidth}));
        y += kLineHeight;
    }
}

void MarchCell::addBar()
{
    if (!queue_ || is({0, ArmyState::RALLY_HELP}))
        return;
    // The bar refreshes on this one event, so it has to be the one sent for the queue the job
    // belongs to.
    const char* event = QueueManager::ARMY_QUEUE_UPDATE;
    if (type_ == ArmyState::PLUNDER_RESOURCE)
        event = QueueManager::PLUNDER_QUEUE_UPDATE;
    else if (type_ == ArmyState::WAR_RALLY)
        event = QueueManager::RALLY_QUEUE_UPDATE;
    // The last argument is false for plundering, which makes the bar show gathered amounts instead
    // of remaining time. It is centred at (640 - 500) / 2 = 70.
    addNew<MarchCDBar>(queue_, event, type_ != ArmyState::PLUNDER_RESOURCE)->moveTo((kWidth - MarchCDBar::WIDTH) / 2.0, kBarY);
}

void MarchCell::addButtons()
{
    using S = ArmyState;
    // Slots are fixed, so a button keeps its place even when its neighbours are left out for this
    // type.
    if (is({S::IN_BLANK, S::PLUNDER_RESOURCE, S::HELP_IN_OTHER}))
        addButton(0, $("call back"), DisplayUtil::BUTTON_GREEN, &MarchCell::callBack);
    if (!is({S::TRANSPORT_RESOURCE, S::WAR_RALLY, S::WAR_RALLY_MARCH}))
        addButton(1, $("troops"), DisplayUtil::BUTTON_BLUE, &MarchCell::showTroops);
    addButton(2, $("goto"), DisplayUtil::BUTTON_BLUE, &MarchCell::goTo);
    if (is({S::RETURN, S::ATTACK_PLAYER, S::ATTACK_BLANK, S::ATTACK_RESOURCE, S::TRANSPORT_RESOURCE, S::NORMAL_HELP,
            S::TRANSPORT_RESOURCE_RETURN}))
        addButton(3, $("Speed Up"), DisplayUtil::BUTTON_GREEN, &MarchCell::speedUp);
}

void MarchCell::addButton(int slot, const std::string& label, int color, void (MarchCell::*action)())
{
    // The width is split into four slots of 160 with the button centred in its own: slot 2 starts
    // at 320 + 25 = 345.
    constexpr double kPitch = kWidth / 4;
    DisplayUtil::createBtn1(label, this, {this, action},
                            {.type = color,
                             .x = slot * kPitch + (kPitch - kButtonWidth) / 2,
                             .y = kButtonY,
                             .width = kButtonWidth,
                             .height = kButtonHeight,
                             .size = 20});
}

void MarchCell::callBack()
{
    Conn::send(Protocol::C_CALL_BACK_TROOP, {{"mid", uid_}});
    managers().navManager->destoryNav();
}

void MarchCell::showTroops()
{
    Conn::send(Protocol::C_SEE_TENT_ARMY, {{"mid", uid_}});
    MapUIManager::getInstance().showSeeTroopsUI();
    managers().navManager->destoryNav();
}

void MarchCell::goTo()
{
    // Outside the world map, or without a map view, the tap does nothing and the navigation stays
    // as it is.
    WorldView* map = Game::worldView();
    if (App::sceneID != GameType::WORLD_MAP || !map)
        return;
    map->moveToPosition(row_["x"].toInt(), row_["y"].toInt());
    managers().navManager->destoryNav();
}

void MarchCell::speedUp()
{
    // The queue is looked up again at the tap instead of using queue_, so a march the manager no
    // longer has opens no screen.
    if (const Ref<QueueData> march = managers().queueManager->getQueue(QueueType::ARMY, uid_))
        managers().queueManager->openSpeedUpScreen(Value::object({{"queueData", Value(march)}}));
}

} // namespace game
