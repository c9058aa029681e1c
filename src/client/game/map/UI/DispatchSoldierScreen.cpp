/*
 * Lets the player set how many troops of each kind march, and sends the order. The target and the
 * leading hero come in through applyProperties, before or after the assets load; assetsLoaded
 * builds the widgets and makes a first full choice. Edits go into choice_, then showCounts writes
 * its counts back into the rows and refresh works out the sums, the load and the march time.
 * onMarch picks the request by army state and then closes the navigation. The boss variant differs
 * only in the plain march request and in one more field for a rally.
 */
#include "client/game/map/UI/DispatchSoldierScreen.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/core/SceneManager.h"
#include "client/game/clinic/HealAllBtn.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/DSListItem.h"
#include "client/game/map/UI/DispatchHeroScreen.h"
#include "client/game/map/UI/HeroItem.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Map.h"
#include "protocol/War.h"
#include "rules/Limits.h"
#include "runtime/data/Numbers.h"

namespace game {

SCREEN(DispatchSoldierScreen, "DispatchScreen")
SCREEN(DispatchSoldierScreen_Boss, "DispatchScreen_Boss")

namespace {

constexpr double kBottomHeight = 85;

} // namespace

DispatchSoldierScreen::DispatchSoldierScreen() : BaseScreen(AssetsTagInXml::DISPATCH) {}

// May run before the assets are there, when head_ and marchBtn_ are still null. The values are
// only stored then, and assetsLoaded does the first refresh with them.
void DispatchSoldierScreen::applyProperties(const Value& properties)
{
    tileType = properties["tileType"].toInt();
    oprateData = properties["oprateData"];
    hvo = properties["hvo"].native<HeroVO>();
    if (isLoaded())
        bigRefresh();
}

void DispatchSoldierScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("选择部队"));
    head_ = addNew<HeroItem>();
    // Has to come before onFill, whose refresh writes to head_ and marchBtn_.
    createBottom();
    // The limit and the units have to be in place before createRows reads the rows and onFill
    // fills them.
    choice_.limit = troopLimit();
    choice_.setUnits(_sceneManager.bulletManager->bullets);
    createRows();
    onFill();
    if (FirstGuideManager& guide = FirstGuideManager::getInstance(); guide.isAt(GuideStep::SELECT_TROOP))
        guide.goNext();
}

void DispatchSoldierScreen::createRows()
{
    const auto area = addNew<ScrollContainer>();
    area->setY(HeroItem::HEIGHT);
    // The list gets what the head (96) and the bottom bar (85) leave: at a height of 900 that is
    // 719.
    area->resize(640, h() - HeroItem::HEIGHT - kBottomHeight);
    area->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    for (const TroopChoice::Row& row : choice_.rows()) {
        const auto item = area->addNew<DSListItem>(row.unit, row.most);
        // rows_ doesn't hold this item yet, so its size is the item's index and the first row
        // lands at 0.
        item->setY(static_cast<double>(rows_.size()) * DSListItem::HEIGHT);
        item->on("change", this, &DispatchSoldierScreen::onRowChanged);
        rows_.push_back(item);
    }
    if (rows_.empty())
        area->add(DisplayUtil::createLabel(
            $("训练营建筑可训练部队"), {.x = 60, .y = 80, .size = 24, .align = Align::Center, .wordWrap = true, .width = 520}));
}

void DispatchSoldierScreen::createBottom()
{
    const double top = h() - kBottomHeight;
    add(DisplayUtil::createRoundRect(0, top, 640, kBottomHeight, 0.8));
    DisplayUtil::createBtn1($("最大数量"), this, {this, &DispatchSoldierScreen::onFill}, {.x = 90, .y = top + 12});
    marchBtn_ = addNew<HealAllBtn>($("行军"));
    marchBtn_->setName("march");
    marchBtn_->moveTo(355, top + 12);
    marchBtn_->onTriggered(this, &DispatchSoldierScreen::onMarch);
}

// What may go and what it can do.

bool DispatchSoldierScreen::joins() const
{
    // Both states send troops to another player, so the target is that player's base and not the
    // tile selected on the map.
    return armyState() == ArmyState::RALLY_HELP || armyState() == ArmyState::NORMAL_HELP;
}

// What the hero can lead is the upper bound, and the smaller number wins. A rally being started is
// also held to the room of the rally point; otherwise a `troopSize` in oprateData caps it, so 5000
// with a troopSize of 3000 gives 3000.
int DispatchSoldierScreen::troopLimit() const
{
    const int limit = _sceneManager.buildingManager->getNormalTroopSize(hvo);
    // roomOf yields a wider number, which saturate clamps into an int before the comparison.
    if (armyState() == ArmyState::WAR_RALLY)
        return std::min(limit, num::saturate(rules::roomOf(PlayerFigures(), rules::RallyPoint)));
    return oprateData.has("troopSize") ? std::min(limit, oprateData["troopSize"].toInt()) : limit;
}

void DispatchSoldierScreen::bigRefresh()
{
    choice_.limit = troopLimit();
    refresh();
}

void DispatchSoldierScreen::refresh()
{
    const BulletManager& army = *_sceneManager.bulletManager;
    const Troops troops = choice_.troops();
    head_->update(hvo, static_cast<double>(choice_.total()), choice_.limit, army.getMarchLoad(troops, hvo));
    // A hero may go without troops, so either one enables the button. onMarch refuses the same
    // empty case.
    marchBtn_->setEnabled(hvo || !troops.empty());
    // Whoever helps an ally may have come from a list, not from the map.
    if (joins() && oprateData["x"].isNull())
        return marchBtn_->setPrice("");
    // An ally's base comes with oprateData; any other march goes to the tile selected in
    // WorldView.
    const int x = joins() ? oprateData["x"].toInt() : static_cast<int>(WorldView::selectX);
    const int y = joins() ? oprateData["y"].toInt() : static_cast<int>(WorldView::selectY);
    marchBtn_->setNum(army.getMarchTime(BulletManager::getSpeedShare(troops), hvo, x, y));
}

// Depends on rows_ and choice_.rows() having the same order and length, which createRows sets up.
// Every row is rewritten, not only the one that was touched.
void DispatchSoldierScreen::showCounts()
{
    for (std::size_t i = 0; i < rows_.size(); ++i)
        rows_[i]->setNum(choice_.rows()[i].count);
    refresh();
}

void DispatchSoldierScreen::onFill()
{
    choice_.fill();
    showCounts();
}

void DispatchSoldierScreen::onRowChanged(const Value& change)
{
    // Units are compared by address, so the event must carry the very object its row was made
    // from. The position found is also the index into choice_.
    const auto row = std::find_if(rows_.begin(), rows_.end(), [&](const Ref<DSListItem>& item) {
        return item->data.get() == change["vo"].native<BulletVO>();
    });
    choice_.change(static_cast<std::size_t>(row - rows_.begin()), change["num"].toInt());
    showCounts();
}

// The order.

Value DispatchSoldierScreen::toSelectedTile() const
{
    // Without a hero the request still has `heroId`, as an empty text.
    return Value::object({{"c", WorldView::selectC},
                          {"x", WorldView::selectX},
                          {"y", WorldView::selectY},
                          {"heroId", hvo ? hvo->uid : ""},
                          {"bullet", choice_.list()}});
}

void DispatchSoldierScreen::onMarch()
{
    if (!hvo && choice_.total() == 0)
        return Alerts::tell($("You must select at least one troop to send a march!"));
    if (joins()) {
        // Help names the other player instead of a tile, and `type` tells a joined rally from a
        // reinforced base.
        Conn::send(Protocol::C_WAR_HELP,
                   {{"bullet", choice_.list()}, {"username", oprateData["username"]}, {"type", armyState()}});
    } else if (armyState() == ArmyState::WAR_RALLY) {
        Value rally = toSelectedTile();
        // oprateData holds minutes and the request takes seconds: 10 becomes 600.
        rally.set("time", oprateData["time"].toInt() * 60);
        // Runs before the send, so that a subclass can still add its own fields; the base adds
        // none.
        completeRally(rally);
        Conn::send(Protocol::C_WAR_RALLY, rally);
    } else {
        Conn::send(marchHead(), toSelectedTile());
    }
    SoundManager::getInstance().playEffect(SoundEffectID::id_46_startMarch);
    _sceneManager.navManager->destoryNav();
}

int DispatchSoldierScreen::marchHead() const { return Protocol::C_HERO_MISSION; }

int DispatchSoldierScreen_Boss::marchHead() const { return Protocol::C_ATTACK_BOSS; }
// Tells a rally against a boss from an ordinary one, as both go out as C_WAR_RALLY.
void DispatchSoldierScreen_Boss::completeRally(Value& request) const { request.set("isBoss", oprateData["isBoss"].toFlag()); }

} // namespace game
