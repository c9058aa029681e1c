#include "client/game/mainUI/MainUI.h"

#include <utility>

#include "client/App.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/chat/SimpleChat.h"
#include "client/game/city/BuildingData.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/FlyIconLayer.h"
#include "client/game/mainUI/HealthBtn.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/MainUIButton.h"
#include "client/game/mainUI/PropertyBtn.h"
#include "client/game/mainUI/RechargeBtn.h"
#include "client/game/mainUI/ResourceBar.h"
#include "client/game/mainUI/ResourceItem.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/more/MoreScreen.h"
#include "client/globals/GameType.h"
#include "client/queue/QueueSprite.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

// In layout pixels
constexpr int kTopHeight = 122;
constexpr int kBottomBarHeight = 112;
constexpr int kChatOverlap = 12;

} // namespace

MainUI::MainUI()
    : heroBtn(make<HeroPortrait>()), healthBtn(make<HealthBtn>()), propertyBtn(make<PropertyBtn>()),
      resource(make<ResourceBar>()), buttonSprite(make<ActivityButtonSprite>()), chat(make<SimpleChat>())
{
}

void MainUI::made()
{
    setScale(App::getScaleX());
    createTop();
    createBottom();
}

void MainUI::createTop()
{
    topBg_ = addNew<Container>();
    topBg_->setTouchable(false);
    MapUIUtils::createImage("newMainUI/new_mainUITopBg", topBg_);
    top_ = addNew<Container>();
    rechargeBtn = top_->addNew<RechargeBtn>(RechargeBtn::MAIN_UI);
    rechargeBtn->moveTo(548, 5);
    resource->moveTo(245, 12);
    add(resource);
    queues = addNew<QueueSprite>();
    queues->setY(kTopHeight - 35);
}

void MainUI::createBottom()
{
    const double hudHeight = App::STAGE_HEIGHT / App::getScaleX();
    chat->setY(hudHeight - kBottomBarHeight - SimpleChat::HEIGHT);
    add(chat);
    bottom_ = addNew<Container>();
    bottom_->setY(hudHeight - kBottomBarHeight);
    MapUIUtils::createImage("newMainUI/new_mainUIBottomBg", bottom_);
    moreBtn_ = bottom_->addNew<MainUIButton>("more", $("More"));
    moreBtn_->showButtonImg("newMainUI/new_moreBtn");
    moreBtn_->moveTo(528, 9);
    moreBtn_->on("triggered", this, &MainUI::onMore);
}

/// A second press closes what the first one opened.
void MainUI::onMore()
{
    Navigator& navigator = *Game::instance->navigator;
    if (navigator.isTransitionActive())
        return;
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    const bool open = navigator.hasScreen(MoreScreen::NAME);
    navigator.removeAllScreens();
    if (!open)
        SceneManager::getInstance().navManager->showScreen(screen<MoreScreen>(), MoreScreen::NAME);
}

void MainUI::reset() { resource->refresh(); }

int MainUI::sceneHeight()
{
    return static_cast<int>(App::STAGE_HEIGHT / App::getScaleX()) - kBottomBarHeight - SimpleChat::HEIGHT + kChatOverlap;
}

int MainUI::getChatBarTop()
{
    return static_cast<int>(App::STAGE_HEIGHT - (kBottomBarHeight + SimpleChat::HEIGHT) * App::getScaleX());
}

void MainUI::setUI(int index)
{
    uiState = index;
    const bool shown = index != MOVE_BUILDING && index != UI_4;
    for (const auto& band : {topBg_, bottom_, Ref<Container>(resource), Ref<Container>(chat)})
        band->setVisible(shown);
    queues->setVisible(shown);
    top_->setVisible(shown && index != MAP);
    if (index == CITY && moveBuildingFrame_)
        std::exchange(moveBuildingFrame_, nullptr)->dispose();
}

void MainUI::showGarbageReward(const Ref<BuildingData>& data)
{
    if (!flyIcons_)
        flyIcons_ = make<FlyIconLayer>();
    add(flyIcons_); // above all bands
    flyIcons_->start(*data);
}

Point MainUI::rewardPlace(int kind) const
{
    const auto in = [this](const DisplayObject& object, Point place) { return globalToLocal(object.localToGlobal(place)); };
    const ResourceItem* figures[] = {resource->food, resource->water, resource->wood, resource->iron, resource->money};
    if (kind >= 1 && kind <= static_cast<int>(std::size(figures)))
        return in(*figures[kind - 1], {19, figures[kind - 1]->height() / 2});
    return kind == ITEM_REWARD ? in(*moreBtn_, {54, 30}) : in(*rechargeBtn, {35, 35});
}

// Moving buildings.

void MainUI::startMoveBuilding()
{
    CityManager& cities = *SceneManager::getInstance().cityManager;
    if (App::sceneID == GameType::WORLD_MAP) {
        cities.switchCity();
        switchMapBtnSkin();
    }
    moveBuildingFrame_ = addNew<Container>();
    moveBuildingFrame_->addNew<Quad>(App::NO_SCALE_WIDTH, kTopHeight, 0);
    const double bottom = App::STAGE_HEIGHT / App::getScaleX() - kBottomBarHeight - SimpleChat::HEIGHT;
    moveBuildingFrame_->addNew<Quad>(App::NO_SCALE_WIDTH, kBottomBarHeight + SimpleChat::HEIGHT, 0)->setY(bottom);
    const auto back = DisplayUtil::createBtn1($("Return"), moveBuildingFrame_, {this, &MainUI::onMoveBuildingReturnClick},
                                              DisplayUtil::BUTTON_BLUE, {}, {}, 20);
    back->resize(110, 54);
    back->moveTo(App::NO_SCALE_WIDTH - 110 - 20, bottom + 20);

    setUI(MOVE_BUILDING);
    inMovingBuilding = true;
    cities.startMoveBuilding();
}

void MainUI::onMoveBuildingReturnClick()
{
    inMovingBuilding = false;
    CityManager& cities = *SceneManager::getInstance().cityManager;
    cities.stopMoveBuilding();
    setUI(CITY);
    cities.enterInnerCity();
}

} // namespace game
