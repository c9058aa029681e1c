/*
 * Lets the player pick a hero for a march and then hands over to a screen for choosing troops. The
 * target tile comes in through applyProperties() and travels on unchanged in oprateData. A tap on
 * the button leads to checkHero() or checkNoHero(), and both end in openTroops() once nothing
 * stands in the way. The screen also starts the guide to the first march and supplies the objects
 * that it points at.
 */
#include "client/game/map/UI/DispatchHeroScreen.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/hero/HeroChoiceList.h"
#include "client/game/hero/HeroEquipList.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/UI/DispatchHeroListItem.h"
#include "client/game/map/UI/DispatchSoldierScreen.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/globals/LocalData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/core/Loop.h"

namespace game {

// Declared only to name the screen in screen<>(); nothing here needs its definition.
class DispatchSoldierScreen_Boss;

SCREEN(DispatchHeroScreen, "dispatchHeroScreen")

namespace {

constexpr double kBottomHeight = 85;
constexpr int kWeapon = 1, kArmour = 2; // kinds of slots
constexpr int kGuideHall = 5;           // from this level on the player knows how to march
// Key in LocalData: absent or true means the question is still to be asked, false means it has
// been.
constexpr const char* kWarnWithoutHero = "showNoHeroDispatchAlert";

} // namespace

DispatchHeroScreen::DispatchHeroScreen() : BaseScreen(AssetsTagInXml::DISPATCH) {}

void DispatchHeroScreen::applyProperties(const Value& properties)
{
    tileType = properties["tileType"].toInt();
    tileLevel = properties["tileLevel"].toInt();
    oprateData = properties["oprateData"];
}

void DispatchHeroScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("选择幸存者"));
    list_ = addNew<HeroChoiceList>(screen<DispatchHeroScreen>());
    // Leaves the bottom 85 pixels free for the bar with the button.
    list_->resize(640, h() - kBottomHeight);
    list_->on(HeroChoiceList::HERO_CHOSEN, this, &DispatchHeroScreen::onHeroChosen);
    createBottom();
    list_->showHeros();
    // Fills the list again on each update of the hero data, so that changes made while the screen
    // is open show up.
    _sceneManager.heroManager->on(HeroManager::HERO_DATA_UPDATE, this, [this](Event&) { list_->showHeros(); });
    startGuide();
}

void DispatchHeroScreen::createBottom()
{
    const double top = h() - kBottomHeight;
    add(DisplayUtil::createRoundRect(0, top, 640, kBottomHeight, 0.8));
    selectTroopBtn =
        DisplayUtil::createBtn1($("Select Troop"), this, {this, &DispatchHeroScreen::onSelectTroop},
                                {.type = DisplayUtil::BUTTON_GREEN, .x = (640 - 230) / 2.0, .y = top + 12, .width = 230});
}

void DispatchHeroScreen::onHeroChosen()
{
    // Moves the guide only at the step that waits for a hero; at other times a choice has no
    // effect on it.
    if (FirstGuideManager& guide = FirstGuideManager::getInstance(); guide.isAt(GuideStep::CHOOSE_HERO))
        guide.goNext();
}

// On to the troops.

void DispatchHeroScreen::onSelectTroop()
{
    if (const HeroVO* hero = list_->selected())
        checkHero(*hero);
    else
        checkNoHero();
}

void DispatchHeroScreen::checkHero(const HeroVO& hero)
{
    // Stamina matters only for some kinds of tiles, so the kind is tested first.
    if (BaseTileType::whetherNeedStamina(tileType) && !RoleManager::isStaminaOK(tileType, tileLevel))
        return Alerts::tell($("当前英雄体力不足，请使用道具或者等待体力自然恢复！"), Alerts::NOTICE);
    // A hero needs both a weapon and armour. The three cases differ only in the message, and each
    // stops the march.
    const bool armed = hero.testEquipByType(kWeapon), armoured = hero.testEquipByType(kArmour);
    if (!armed && !armoured)
        return Alerts::tell($("如果你希望你的幸存者能活着回来，请给他们装上武器和防具！"), Alerts::NOTICE);
    if (!armed)
        return Alerts::tell($("如果你希望你的幸存者能活着回来，请给他们装上武器！"), Alerts::NOTICE);
    if (!armoured)
        return Alerts::tell($("如果你希望你的幸存者能活着回来，请给他们装上防具！"), Alerts::NOTICE);
    openTroops();
}

void DispatchHeroScreen::checkNoHero()
{
    // Some targets can't be attacked without a hero at all, so this comes before the question that
    // the player may wave through.
    if (BaseTileType::needHero(tileType))
        return Alerts::tell($("这个任务十分的危险，请派出你的幸存者！"), Alerts::NOTICE);
    // Once the question has been put, later marches without a hero go straight on to the troops.
    if (LocalData::data.has(kWarnWithoutHero) && !LocalData::data[kWarnWithoutHero].toFlag())
        return openTroops();
    // Stored before the answer is known, so a player who declines isn't asked again either.
    LocalData::data.set(kWarnWithoutHero, false);
    LocalData::saveData();
    // The screen may be gone before the player answers; the weak reference then turns the answer
    // into nothing.
    const auto go = [self = Weak<DispatchHeroScreen>(this)] {
        if (self)
            self->openTroops();
    };
    Alerts::ask($("选择幸存者出战能增强部队的战斗力，你确定不选择幸存者吗？"), go, {}, Alerts::NOTICE);
}

void DispatchHeroScreen::openTroops()
{
    const bool boss = BaseTileType::isNormalBoss(tileType) || BaseTileType::isEliteBoss(tileType);
    // Without a selected hero, hvo holds a null reference, so the troops screen has to cope with
    // that.
    const Value properties =
        Value::object({{"tileType", tileType}, {"oprateData", oprateData}, {"hvo", Value(Ref<HeroVO>(list_->selected()))}});
    // Both kinds of boss share one troops screen, and all other targets use the plain one. The
    // properties are the same for both.
    if (boss)
        _sceneManager.navManager->showKeptScreen(screen<DispatchSoldierScreen_Boss>(),
                                                 {{"complete", screen<DispatchHeroScreen>()}}, properties);
    else
        _sceneManager.navManager->showKeptScreen(screen<DispatchSoldierScreen>(), {{"complete", screen<DispatchHeroScreen>()}},
                                                 properties);
}

// The guide to the first march.

void DispatchHeroScreen::startGuide()
{
    if (!FirstGuideManager::isFirst(GuideStep::MARCH))
        return;
    FirstGuideManager::tag = GuideStep::MARCH;
    const auto halls = _sceneManager.buildingManager->getBuildingsById(BuildingID::huiYiShi);
    const EquipManager& store = *_sceneManager.equipManager;
    // The lesson needs a player who can still follow it: a hall below level 5 or none, no hero
    // wearing anything yet, and both a weapon and armour in store. With a hall at level 4 it can
    // run; at level 5 it is marked complete at once.
    const bool canLearn = (halls.empty() || halls[0]->lv < kGuideHall) && !_sceneManager.heroManager->ifEquipOnHero() &&
                          store.hasEquipByPos(kWeapon) && store.hasEquipByPos(kArmour);
    if (!canLearn)
        return FirstGuideManager::getInstance().setComplete(GuideStep::MARCH);
    FirstGuideManager::getInstance().show(GuideStep::S23, 1);
    // Clears the selection a little later instead of at once, so that the player makes the choice
    // himself and onHeroChosen() can move the guide on.
    Loop::get().after(1, this, [this] { list_->select(nullptr); });
}

// Null while the list has no row, so callers have to check.
DisplayObject* DispatchHeroScreen::getHeroCheck4Guide() const
{
    const DispatchHeroListItem* row = list_->firstRow();
    return row ? row->checkBg.get() : nullptr;
}

DisplayObject* DispatchHeroScreen::getEquip4Guide(int index) const
{
    const DispatchHeroListItem* row = list_->firstRow();
    // at() throws if the index is outside the equipment slots, whereas a missing row just gives
    // null.
    return row ? row->equipList->equips.at(index).get() : nullptr;
}

} // namespace game
