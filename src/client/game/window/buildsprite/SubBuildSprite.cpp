#include "client/game/window/buildsprite/SubBuildSprite.h"

#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/VipManager.h"
#include "client/baseUI/Bar.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/LabelBar.h"
#include "client/baseUI/PriceButton.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/city/BuildingQueueState.h"
#include "client/game/city/CostData.h"
#include "client/game/datas/UIType.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/newbie/GuideManager.h"
#include "client/net/SendMessage.h"
#include "client/themes/Component.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/StringUtil.h"
#include "client/vo/record/Records.h"
#include "rules/Prices.h"
#include "runtime/data/Numbers.h"

namespace game {

class BuildingBuildScreen;
class BuildingInfoScreen;
namespace {

// The buttons stand in two columns beside the icon.
constexpr double kLeft = 165, kRight = 400, kButtonWidth = 195, kButtonHeight = 60, kButtonY = 78;
constexpr double kBothWidth = kRight + kButtonWidth - kLeft;
constexpr double kLevelWidth = 120;

} // namespace

SubBuildSprite::SubBuildSprite() = default;
void SubBuildSprite::made()
{
    BaseSprite::made();
    const auto strip = MapUIUtils::createImage("yellowTiao", this);
    strip->scaleToWidth(640);
    strip->scaleToHeight(HEIGHT);
    createIcon();
    createButtons();
    createTimes();
    tick();
}

void SubBuildSprite::createIcon()
{
    icon_ = addNew<Icon>("bdiconbg");
    icon_->moveTo(22, 4);
    level_ = addNew<LabelBar>(kLevelWidth);
    level_->moveTo(17, 119);
}

void SubBuildSprite::createButtons()
{
    btn1_ = addNew<PriceButton>();
    btn1_->setName("btn1");
    btn1_->onTriggered(this, [this](Event&) { run(action1_); });
    btn2_ = DisplayUtil::createBtn1("", this, {this, [this](Event&) { run(action2_); }});
    btn2_->setName("btn2");
    btn2_->setGap(6);
    for (Button* button : {static_cast<Button*>(btn1_), static_cast<Button*>(btn2_)})
        button->resize(kButtonWidth, kButtonHeight);
    btn1_->moveTo(kLeft, kButtonY);
    btn2_->moveTo(kRight, kButtonY);

    goldBtn_ = addNew<PriceButton>($("Build Now"));
    goldBtn_->setName("goldBtn");
    goldBtn_->resize(kButtonWidth, kButtonHeight);
    goldBtn_->moveTo(kLeft + (kBothWidth - kButtonWidth) / 2, kButtonY);
    goldBtn_->onTriggered(this, &SubBuildSprite::instantBuild);
}

void SubBuildSprite::createTimes()
{
    times_ = addNew<Container>();
    const auto column = [this](const char* caption, double x) {
        times_->add(DisplayUtil::createLabel($(caption), {.x = x, .y = 12, .align = Align::Center, .width = kButtonWidth}));
        return times_->add(DisplayUtil::createLabel(
            "", {.x = x, .y = 42, .size = 22, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = kButtonWidth}));
    };
    originalText_ = column("Original Time", kLeft);
    realText_ = column("Real Time", kRight);
    tip_ = add(DisplayUtil::createLabel(
        "", {.x = kLeft, .y = 6, .size = 18, .align = Align::Center, .wordWrap = true, .width = kBothWidth}));
}

void SubBuildSprite::enteredStage()
{
    BaseSprite::enteredStage();
    _sceneManager.queueManager->on(QueueManager::BUILD_QUEUE_UPDATE, this, &SubBuildSprite::tick);

    GuideManager& guide = GuideManager::getInstance();
    if (guide.isAt(GuideStep::FIRST_IN_LIST, GuideStep::OLD_BUILDING, GuideStep::UPGRADE_INFO))
        guide.goNext(btn2_);
}

void SubBuildSprite::leftStage()
{
    _sceneManager.queueManager->off(QueueManager::BUILD_QUEUE_UPDATE, this, &SubBuildSprite::tick);
    BaseSprite::leftStage();
}

// What is selected.

Ref<QueueData> SubBuildSprite::jobHere() const
{
    const Ref<QueueData> job = _sceneManager.queueManager->getFirst(QueueType::BUILD);
    return job && job->building()->pos == _sceneManager.buildingManager->clickPos ? job : nullptr;
}

int SubBuildSprite::levelHere() const
{
    const BuildingManager& manager = *_sceneManager.buildingManager;
    const Ref<BuildingData> building = manager.getBuildingData(manager.clickPos);
    return building && building->isBuilding ? building->lv : 0;
}

int SubBuildSprite::targetLevel() const { return type_ == UIType::BUILDING_BUILD ? 1 : levelHere() + 1; }

/// Of the items that the player lacks for a level.
int SubBuildSprite::itemPrice(int buildingId, int level)
{
    const ItemManager& items = *SceneManager::getInstance().itemManager;
    std::int64_t sum = 0;
    for (const auto& [item, needed] : BuildingManager::getNeedItems(buildingId, level))
        for (int i = 0, rows = RInstantItem::recordsLength(); i < rows; ++i)
            if (const auto row = RInstantItem::getAt(i); row.itemID() == item) {
                sum += rules::priceOfMissing(needed, items.getItemNumber(item), row.diamond());
                break;
            }
    return num::saturate(static_cast<double>(sum));
}

int SubBuildSprite::price() const
{
    const BuildingManager& manager = *_sceneManager.buildingManager;
    return manager.getNeedOilNum(BuildingManager::getNeedResByLevel(manager.clickBuildingId, targetLevel())) +
           itemPrice(manager.clickBuildingId, levelHere() + 1);
}

// Views.

void SubBuildSprite::update(const std::string& newType)
{
    type_ = newType;
    if (type_ == UIType::BUILDING_INFO)
        refreshInfo();
    else if (type_ == UIType::BUILDING_UPGRADE || type_ == UIType::BUILDING_BUILD)
        refreshBuild();
}

void SubBuildSprite::show(Button& button, Action& shown, Action action)
{
    static constexpr struct {
        const char* label;
        int color;
    } looks[kActions] = {
        {"", DisplayUtil::BUTTON_BLUE},          {"Build", DisplayUtil::BUTTON_BLUE},
        {"Upgrade", DisplayUtil::BUTTON_BLUE},   {"Deconstruct", DisplayUtil::BUTTON_RED},
        {"Cancel", DisplayUtil::BUTTON_RED},     {"Instant Build", DisplayUtil::BUTTON_GREEN},
        {"Speed Up", DisplayUtil::BUTTON_GREEN}, {"free speedup", DisplayUtil::BUTTON_PURPLE},
    };
    if (action == shown)
        return;
    shown = action;
    const auto& look = looks[static_cast<int>(action)];
    button.setLabel($(look.label));
    DisplayUtil::colorBtn(button, look.color);
}

void SubBuildSprite::showTip(bool show)
{
    tip_->setVisible(show);
    goldBtn_->setVisible(show);
    btn1_->setVisible(!show);
    btn2_->setVisible(!show);
    times_->setVisible(!show && type_ != UIType::BUILDING_INFO);
}

void SubBuildSprite::showLevel(int level, int maxLevel)
{
    level_->setProgress(maxLevel > 0 ? static_cast<double>(level) / maxLevel : 0);
    level_->setText(std::to_string(level) + "/" + std::to_string(maxLevel));
}

/// On the right button: it can't go on now.
void SubBuildSprite::markQueue(bool mark)
{
    Ref<DisplayObject> picture;
    if (mark) {
        picture = MapUIUtils::createImage("reward/add_queue");
        picture->setScale(0.5);
    }
    btn2_->setIcon(picture);
}

void SubBuildSprite::refreshInfo()
{
    showTip(false);
    btn1_->setPrice({});
    removeQueueBar();

    const int buildingId = _sceneManager.buildingManager->clickBuildingId, level = levelHere();
    const int maxLevel = RBuildings::get(buildingId).maxLv();
    icon_->setSource(BuildingManager::getBuildingIconPath(buildingId, level == 0 ? 1 : level));
    showLevel(level, maxLevel);

    if (const Ref<QueueData> job = jobHere())
        return showJob(*job, level);
    const bool highest = level >= maxLevel;
    show(*btn1_, action1_, Action::Deconstruct);
    btn1_->setEnabled(BuildingManager::isCanDeconstruct(buildingId));
    show(*btn2_, action2_, Action::Upgrade);
    btn2_->setEnabled(!highest);
    markQueue(highest);
}

void SubBuildSprite::showJob(const QueueData& job, int level)
{
    show(*btn1_, action1_, Action::Cancel);
    btn1_->setEnabled(true);
    btn2_->setEnabled(true);
    markQueue(false);
    tick();

    const std::string name = RBuildings::get(_sceneManager.buildingManager->clickBuildingId).name();
    queueBar_ =
        addNew<Bar>(static_cast<int>(kBothWidth), static_cast<int>(job.remainTime() / 1000),
                    static_cast<int>(job.totalTime / 1000), Component::PURPLE_CD_PROGRESS_BAR, name + " " + $("LV{0}", level));
    queueBar_->moveTo(kLeft, 24);
}

void SubBuildSprite::removeQueueBar()
{
    if (const Ref<Bar> bar = std::exchange(queueBar_, nullptr))
        bar->removeFromParent(true);
}

void SubBuildSprite::refreshBuild()
{
    const BuildingManager& manager = *_sceneManager.buildingManager;
    const int buildingId = manager.clickBuildingId, target = targetLevel();
    const bool isNew = type_ == UIType::BUILDING_BUILD;
    show(*btn1_, action1_, Action::InstantBuild);
    show(*btn2_, action2_, isNew ? Action::Build : Action::Upgrade);
    icon_->setSource(BuildingManager::getBuildingIconPath(buildingId, 1));
    const int maxLevel = RBuildings::get(buildingId).maxLv();
    showLevel(isNew ? 1 : target - 1, maxLevel);

    showTip(!manager.isCostOK(buildingId, target));
    const bool allowed = target <= maxLevel && manager.isBuildingsOK(buildingId, target);
    tip_->setText(allowed ? $("You do not mee the requirements.Tap Build Now to get all the missing requirements adn instantly "
                              "build this building.")
                          : $("Other buildings are needed first."));
    for (Button* button : {static_cast<Button*>(btn1_), static_cast<Button*>(btn2_), static_cast<Button*>(goldBtn_)})
        button->setEnabled(allowed);
    markQueue(!allowed);

    const int time = BuildingManager::getNeedResByLevel(buildingId, target).time;
    originalText_->setText(StringUtil::secondFormat(time));
    realText_->setText(StringUtil::secondFormat(manager.calculateRealTime(static_cast<std::uint32_t>(time))));
    btn1_->setCost(price());
    goldBtn_->setCost(price());
}

void SubBuildSprite::tick()
{
    if (const Ref<QueueData> job = type_ == UIType::BUILDING_INFO ? jobHere() : nullptr)
        show(*btn2_, action2_,
             job->remainTime() <= _sceneManager.vipManager->getBuildingFreeTime() * 1000.0 ? Action::Free : Action::SpeedUp);
}

// Actions.

void SubBuildSprite::run(Action action)
{
    switch (action) {
    case Action::None: return;
    case Action::Build: return build();
    case Action::Upgrade:
        if (type_ == UIType::BUILDING_INFO)
            dispatchWith(SHOW_BUILDING_UPGRADE, {}, true);
        else
            build();
        return;
    case Action::Deconstruct:
        _sceneManager.buildingManager->deconstruct();
        dispatchWith("complete", {}, true);
        return;
    case Action::Cancel: return cancel();
    case Action::InstantBuild: return instantBuild();
    case Action::SpeedUp: return speedUp();
    case Action::Free: return finishFree();
    }
}

void SubBuildSprite::build()
{
    if (_sceneManager.queueManager->getFirst(QueueType::BUILD))
        return Alerts::tell($("建筑队列已满."));
    // Only now: nobody would take the mask away again from below the alert.
    GuideManager& guide = GuideManager::getInstance();
    if (guide.isAt(GuideStep::BUILD, GuideStep::UPGRADE))
        guide.showFullScreenMask();
    SoundManager::getInstance().playEffect(SoundEffectID::id_10_startBuild);
    _sceneManager.buildingManager->buildOrUpgrade();
    dispatchWith(CLOSE_NAV, {}, true);
}

void SubBuildSprite::instantBuild()
{
    const int gold = price();
    if (_sceneManager.roleManager->oil() < gold)
        return _sceneManager.itemManager->alertBuyDiamond();
    _sceneManager.buildingManager->instantBuild(gold);
    dispatchWith(CLOSE_NAV, {}, true);
}

void SubBuildSprite::cancel()
{
    if (const Ref<QueueData> job = jobHere())
        _sceneManager.buildingManager->canelBuildingQueue(job->building()->state != BuildingQueueState::DECONSTRUCT);
    dispatchWith("complete", {}, true);
}

void SubBuildSprite::speedUp()
{
    const Ref<QueueData> job = jobHere();
    if (!job)
        return;
    Value properties = Value::object({{"queueData", job}});
    if (job->building()->state == BuildingQueueState::DECONSTRUCT)
        properties.set("closeAllScreenWhenComplete", true);
    _sceneManager.queueManager->openSpeedUpScreen(properties, screen<BuildingInfoScreen>());
}

void SubBuildSprite::finishFree()
{
    removeQueueBar();
    SendMessage::sendFreeBuilding(_sceneManager.buildingManager->clickPos);
}

} // namespace game
