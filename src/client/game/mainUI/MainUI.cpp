#include "client/game/mainUI/MainUI.h"

#include <utility>

#include "client/App.h"
#include "client/Manager/CityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/chat/SimpleChat.h"
#include "client/game/city/BuildingData.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/HealthBtn.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/PropertyBtn.h"
#include "client/game/mainUI/ResourceBar.h"
#include "client/globals/GameType.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

// In layout pixels
constexpr int kTopHeight = 122;
constexpr int kBottomBarHeight = 112;
constexpr int kChatHeight = 60;
constexpr int kChatOverlap = 12;

} // namespace

MainUI::MainUI()
    : heroBtn(make<HeroPortrait>()), healthBtn(make<HealthBtn>()), propertyBtn(make<PropertyBtn>()),
      resource(make<ResourceBar>()), buttonSprite(make<ActivityButtonSprite>()), chat(make<SimpleChat>())
{
}

MainUI::~MainUI() = default;

void MainUI::made() { setScale(App::getScaleX()); }

int MainUI::sceneHeight()
{
    return static_cast<int>(App::STAGE_HEIGHT / App::getScaleX()) - kBottomBarHeight - kChatHeight + kChatOverlap;
}

void MainUI::setUI(int index)
{
    if (index == CITY && moveBuildingFrame)
        std::exchange(moveBuildingFrame, nullptr)->dispose();
}

void MainUI::showGarbageReward(const Ref<BuildingData>& data)
{
    Conn::send(Protocol::C_GET_GARBAGE_REWARD, Value::object({{"pos", data->pos}}));
}

// Moving buildings.

void MainUI::startMoveBuilding()
{
    CityManager& cities = *SceneManager::getInstance().cityManager;
    if (App::sceneID == GameType::WORLD_MAP) {
        cities.switchCity();
        switchMapBtnSkin();
    }
    moveBuildingFrame = addNew<Container>();
    moveBuildingFrame->addNew<Quad>(App::NO_SCALE_WIDTH, kTopHeight, 0);
    const double bottom = App::STAGE_HEIGHT / App::getScaleX() - kBottomBarHeight - kChatHeight;
    moveBuildingFrame->addNew<Quad>(App::NO_SCALE_WIDTH, kBottomBarHeight + kChatHeight, 0)->setY(bottom);
    const auto back = DisplayUtil::createBtn1($("Return"), moveBuildingFrame, {this, &MainUI::onMoveBuildingReturnClick},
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
