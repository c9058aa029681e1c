/*
 * Builds the HUD over the city and the map, lays out its bands and keeps them in step with the
 * account, the scene and the managers' events. made() creates the bands, places them, fills in the
 * numbers, starts to listen and then adds the grid's and the town's buttons; later setUI()
 * switches what is visible. Positions are in layout pixels, which the scale set in made() turns
 * into stage pixels. The town's buttons are children of the inner city, so setUI() does not touch
 * them. Moving buildings is a mode of its own, from startMoveBuilding() to
 * onMoveBuildingReturnClick().
 */
#include "client/game/mainUI/MainUI.h"

#include <cmath>
#include <utility>

#include "client/App.h"
#include "client/Manager/ActivityManager.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/ExploreManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/VipManager.h"
#include "client/Manager/WarManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/alliance/HelpSprite.h"
#include "client/game/alliance/RecommendBtn.h"
#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/chat/SimpleChat.h"
#include "client/game/city/BuildingData.h"
#include "client/game/city/InnerCity.h"
#include "client/game/datas/UIType.h"
#include "client/game/explore/ExploreBtn.h"
#include "client/game/hero/captive/CemeteryBtn.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/mainUI/ActivityBtn.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/FlyIconLayer.h"
#include "client/game/mainUI/FriendBtn.h"
#include "client/game/mainUI/HealthBtn.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/MainBuffBtn.h"
#include "client/game/mainUI/MainUIButtonID.h"
#include "client/game/mainUI/PropertyBtn.h"
#include "client/game/mainUI/QuestMainButton.h"
#include "client/game/mainUI/RechargeBtn.h"
#include "client/game/mainUI/ResourceBar.h"
#include "client/game/mainUI/ResourceItem.h"
#include "client/game/mainUI/VipButton.h"
#include "client/game/mainUI/WarningBtn.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/UI/TopBarUI.h"
#include "client/game/map/view/ReturnArrow.h"
#include "client/game/quest/QuestGuideArrow.h"
#include "client/game/quest/RecommendSprite.h"
#include "client/gameData/RoleData.h"
#include "client/globals/GameType.h"
#include "client/net/Conn.h"
#include "client/queue/QueueSprite.h"
#include "client/textures/HAssetsManager.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Map.h"
#include "runtime/display/Image.h"

namespace game {

// Used here only as the argument of screen<>(), so the name is enough.
class CemeteryScreen;

namespace {

constexpr int kChatOverlap = 12; // of screens
constexpr int kQuestOverlap = 8; // of the quest strip and the chat
// How far the queue strip reaches up into the top bar: a bar 87 high puts it at y = 52.
constexpr int kQueueOverlap = 35;

SceneManager& managers() { return SceneManager::getInstance(); }

// The stage's height in layout pixels: 1920 at scale 1.5 gives 1280. The horizontal scale serves
// both directions, so this height varies with the shape of the screen.
double hudHeight() { return App::STAGE_HEIGHT / App::getScaleX(); }

/// Screens are as high as the HUD leaves them, also before there is one.
double heightOf(const char* picture)
{
    // Before the assets are there a picture counts as 0 high, so a size computed that early leaves
    // no room for it.
    const Texture* texture = App::sAssets ? App::sAssets->getTexture(picture) : nullptr;
    return texture ? texture->height() : 0;
}
double topHeight() { return heightOf("newMainUI/new_mainUITopBg"); }
double questHeight() { return heightOf("newMainUI/new_recommendBg"); }
double lowerHeight() { return heightOf("newMainUI/new_mainUIBottomBg") + SimpleChat::HEIGHT; } ///< bottom bar and chat

// The cast is unchecked: T must be the class the grid makes for this id.
template <class T> Ref<T> button(ActivityButtonSprite& grid, int id) { return static_cast<T*>(grid.addButton(id)); }

} // namespace

MainUI::MainUI() = default;
void MainUI::made()
{
    setScale(App::getScaleX());
    uiState = UI_1;
    createTop();
    createBottom();
    createStrips();
    // Needs the bands of all three calls above, and tells the grid its room before
    // createActivityButtons() fills it.
    layOutStrips();
    showBadges();
    listen();
    createActivityButtons();
    createTownButtons();
    // Must follow createActivityButtons(), which makes warningBtn. The flag is static, so it can
    // be set before there is a HUD.
    setWarningVisible(IS_HAVE_WARNING);
}

void MainUI::listen()
{
    managers().roleManager->on(RoleManager::MESSANGE_BALL_CHANGE, this, &MainUI::showBadges);
    managers().roleManager->on(RoleManager::ATTENDANCE_CHANGE, this, &MainUI::showAttendance);
    managers().allianceManager->on(AllianceManager::JOINED, this, &MainUI::hideRecommendation);
    managers().questManager->on(QuestManager::POINT_AT_HUD, this, &MainUI::pointAt);
    // The flag is read when the reply comes, not when the listener is added.
    Conn::onReply(Protocol::S_WATCH, this, [this](Event&) { setWarningVisible(IS_HAVE_WARNING); });
}

// The bands, from the lowest to the topmost.

void MainUI::createTop()
{
    topBg_ = addNew<Container>();
    topBg_->setTouchable(false);
    MapUIUtils::createImage("newMainUI/new_mainUITopBg", topBg_);

    top = addNew<Container>();
    // Takes any kind of control and hands it back with its own type, so that it fits its member.
    const auto place = [this](auto control, const char* name, double x, double y) {
        control->setName(name);
        control->moveTo(x, y);
        return top->add(control);
    };
    heroBtn = place(make<HeroPortrait>(), "hero", 12, 1);
    heroBtn->onTriggered(this, &MainUI::openHero);
    healthBtn = place(make<HealthBtn>(), "stamina", 0, 107);
    healthBtn->onTriggered(
        this, [](Event&) { managers().itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::ADD_HERO_STAMINA); });
    vipBtn = place(make<VipButton>(), "vip", 144, 26);
    vipBtn->on("triggered", this, [](Event&) { managers().vipManager->openVipScreen(); });
    propertyBtn = place(make<PropertyBtn>(), "roleProperty", 134, 88);
    propertyBtn->onTriggered(this, &MainUI::openProfile);
    rechargeBtn = place(make<RechargeBtn>(RechargeBtn::MAIN_UI), "recharge", 548, 5);

    buttonSprite = addNew<ActivityButtonSprite>();
}

void MainUI::createBottom()
{
    bottom = addNew<Container>();
    MapUIUtils::createImage("newMainUI/new_mainUIBottomBg", bottom);
    mapBtn = bottom->addNew<Button>();
    // onBottomButton() tells the buttons apart by name, so this one and those given below must
    // match its branches.
    mapBtn->setName("switchScene");
    mapBtn->setY(16);
    mapBtn->setScaleWhenDown(DisplayUtil::BUTTON_SCALE_WHEN_DOWN);
    switchMapBtnSkin();

    const auto place = [this](auto button, double x, const char* picture) {
        button->moveTo(x, 9);
        button->showButtonImg(picture);
        return bottom->add(button);
    };
    taskBtn = place(make<QuestMainButton>("task", $("Quests")), 134, "newMainUI/new_taskBtn");
    itemBtn = place(make<MainUIButton>("item", $("Items")), 233, "newMainUI/new_propBtn");
    allianceBtn = place(make<MainUIButton>("alliance", $("Alliance")), 331, "newMainUI/new_allianceBtn");
    mailBtn = place(make<MainUIButton>("mail", $("Mail")), 430, "newMainUI/new_mailBtn");
    moreBtn = place(make<MainUIButton>("more", $("More")), 528, "newMainUI/new_moreBtn");
    // One listener serves the whole bar; the event's target says which button it was.
    bottom->on("triggered", this, &MainUI::onBottomButton);
}

void MainUI::createStrips()
{
    resource = addNew<ResourceBar>();
    queues = addNew<QueueSprite>();
    questSprite = addNew<RecommendSprite>();
    questSprite->onTriggered(this, [](Event&) { managers().questManager->clickRecommendQuestHandler(); });
    chat = addNew<SimpleChat>();
}

void MainUI::layOutStrips()
{
    resource->moveTo(245, 12);
    queues->setY(topHeight() - kQueueOverlap);
    // The strips stack upwards from the lower edge. With a HUD 1280 high and 182 for chat and bar,
    // the chat stands at 1098; a quest strip 60 high then stands at 1098 - 60 + 8 = 1046.
    chat->setY(hudHeight() - lowerHeight());
    bottom->setY(chat->y() + SimpleChat::HEIGHT);
    questSprite->setY(chat->y() - questHeight() + kQuestOverlap);
    buttonSprite->setY(topHeight());
    // The grid gets what is left between the top bar and the quest strip, so the strip has to be
    // placed first.
    buttonSprite->init(App::NO_SCALE_WIDTH, questSprite->y() - topHeight());
}

void MainUI::createActivityButtons()
{
    ActivityButtonSprite& grid = *buttonSprite;
    IMainUIActivityButton* draw = grid.addButton(MainUIButtonID::meiRiChouJiang);
    draw->setName("dailyDraw");
    draw->onTriggered(this, &MainUI::openDailyDraw);
    grid.addButton(MainUIButtonID::zaiXianShiChang)->setName("onlineReward");
    helpSprite = button<HelpSprite>(grid, MainUIButtonID::gongHuiBangZhu);
    createAccountButtons();

    activityBtn = button<ActivityBtn>(grid, MainUIButtonID::huoDong);
    activityBtn->setName("events");
    activityBtn->onTriggered(this, [](Event&) { managers().activityManager->openActivityWindow(); });
    warningBtn = button<WarningBtn>(grid, MainUIButtonID::jingBao);
    warningBtn->setName("warning");
    warningBtn->onTriggered(this, &MainUI::openWatchTower);
    grid.addButton(MainUIButtonID::yunYingHuoDong)->setName("milestones");
    friendBtn = button<FriendBtn>(grid, MainUIButtonID::friend_);
    friendBtn->setName("friends");
    friendBtn->onTriggered(this, &MainUI::openFriends);
}

/// Which ones there are, and what they show, depends on the account.
void MainUI::createAccountButtons()
{
    ActivityButtonSprite& grid = *buttonSprite;
    RoleManager& role = *managers().roleManager;
    // Both must hold: a player without an alliance who has left one before gets no recommendation,
    // and recommednBtn stays null.
    if (RoleData::allianceId.empty() && RoleData::leftlegion == 0)
        recommednBtn = button<RecommendBtn>(grid, MainUIButtonID::gongHuiTuiJian);
    // attendanceBtn stays null if attendance is already over, which showAttendance() relies on.
    if (!role.attndanceOver) {
        attendanceBtn = button<AttendanceBtn>(grid, MainUIButtonID::qianDao);
        attendanceBtn->setName("attendance");
    }
    if (RoleData::gradeState == 0)
        grid.addButton(MainUIButtonID::comment);
    // The help and rally counts live in other managers and are handed to the role manager here, so
    // a new login gets them too.
    role.setMessageBall(Value::object({{"legionHelp", managers().allianceManager->getHelpNum()}}));
    role.setMessageBall(Value::object({{"rally_RD", managers().warManager->count()}}));
}

void MainUI::createTownButtons()
{
    // These buttons scroll with the town, and their positions are in its coordinates, not the
    // HUD's.
    InnerCity& town = *managers().cityManager->innerCity;
    buffBtn = town.addNew<MainBuffBtn>();
    buffBtn->moveTo(1166, 500);
    buffBtn->on("triggered", this, [](Event&) { managers().buffManager->openBuffWindow(); });

    const auto slot = [&](int id, double x, double y) {
        ExploreManager& training = *managers().exploreManager;
        // The lock is read once, when the button is made.
        const bool locked = training.isLocked(id);
        const auto button = town.addNew<ExploreBtn>(id, locked);
        button->moveTo(x, y);
        button->on("triggered", this, [id](Event&) { managers().exploreManager->openExploreHandler(id); });
        // Only an open slot asks for its state; a locked one is just shown.
        if (!locked)
            training.getExploreInfo(id);
        return button;
    };
    eBtn1 = slot(1, 300, 1700);
    eBtn2 = slot(2, 500, 1650);

    cemeteryBtn = town.addNew<CemeteryBtn>();
    cemeteryBtn->moveTo(2200, 1700);
    cemeteryBtn->on("triggered", this, [](Event&) { managers().navManager->showScreen(screen<CemeteryScreen>()); });
}

// What changes.

void MainUI::reset()
{
    // RoleData must already hold the new account, as createAccountButtons() decides by it. The
    // other buttons and their listeners stay.
    resource->refresh();
    // Cleared before the buttons go, since createAccountButtons() sets these members only if the
    // new account gets such a button.
    recommednBtn = nullptr;
    attendanceBtn = nullptr;
    // The ids are removed whether or not the last account had them; leaving one out could show a
    // button twice.
    for (const int id : {MainUIButtonID::gongHuiTuiJian, MainUIButtonID::qianDao, MainUIButtonID::comment})
        buttonSprite->removeButton(id);
    createAccountButtons();
}

void MainUI::showBadges()
{
    const RoleManager& role = *managers().roleManager;
    taskBtn->setNum(role.questNum);
    taskBtn->setCompleteIconVis(role.hasCompleteQuest);
    allianceBtn->setNum(role.legionNum);
    mailBtn->setNum(role.mailNum);
}

void MainUI::showAttendance()
{
    // The order matters: attendanceBtn is cleared only once attendance is over. A second event
    // then finds null and removes nothing.
    if (managers().roleManager->attndanceOver && std::exchange(attendanceBtn, nullptr))
        buttonSprite->removeButton(MainUIButtonID::qianDao);
}

void MainUI::hideRecommendation()
{
    // Joining without a recommendation button, or joining again, does nothing.
    if (std::exchange(recommednBtn, nullptr))
        buttonSprite->removeButton(MainUIButtonID::gongHuiTuiJian);
}

/// Where a quest begins.
void MainUI::pointAt(const Value& button)
{
    // An unknown name points at the map button. The arrow points up at the hero in the top bar and
    // down at the buttons of the bottom bar.
    QuestManager& quests = *managers().questManager;
    if (button.toText() == "hero")
        quests.showQuestGuideArrow(*this, *heroBtn, QuestGuideArrow::UP);
    else if (button.toText() == "task")
        quests.showQuestGuideArrow(*this, *taskBtn, QuestGuideArrow::DOWN);
    else
        quests.showQuestGuideArrow(*this, *mapBtn, QuestGuideArrow::DOWN);
}

void MainUI::setWarningVisible(bool visible) { warningBtn->setVisible(visible); }

// In layout pixels: a HUD of 1280 with 182 for chat and bar gives 1280 - 182 + 12 = 1110.
int MainUI::sceneHeight() { return static_cast<int>(hudHeight() - lowerHeight() + kChatOverlap); }

// Scales the parts before subtracting, as the result is in stage pixels: 1920 - 182 * 1.5 = 1647.
int MainUI::getChatBarTop() { return static_cast<int>(App::STAGE_HEIGHT - lowerHeight() * App::getScaleX()); }

// As above with the quest strip added: at 60 high, 1920 - 242 * 1.5 = 1557. The overlap of strip
// and chat is not counted.
int MainUI::getQuestBarTop() { return static_cast<int>(App::STAGE_HEIGHT - (questHeight() + lowerHeight()) * App::getScaleX()); }

void MainUI::setUI(int index)
{
    uiState = index;
    // UI_4 and UI_5 hide every band. UI_3 keeps these but loses the hero's row and the grid, so
    // the resources, quest strip, chat and bottom bar stay on the map.
    const bool bands = index != UI_4 && index != UI_5;
    for (DisplayObject* band : std::initializer_list<DisplayObject*>{topBg_, resource, queues, questSprite, chat, bottom})
        band->setVisible(bands);
    top->setVisible(bands && index != UI_3);
    buttonSprite->setVisible(bands && index != UI_3);
    // Only UI_1 takes away the frame of a building move; with another index its bars would stay on
    // the screen. The member is emptied first, so it never points at a disposed frame.
    if (index == UI_1 && moveBuildingFrame_)
        std::exchange(moveBuildingFrame_, nullptr)->dispose();
    // Leaving the full-screen map also resets the map's own top bar, if there is one.
    if (TopBarUI* tools = MapUIManager::getInstance().topBar(); tools && index != UI_4)
        tools->setToNotZoom();
    if (index == UI_3 || index == UI_4)
        ReturnArrow::getInstance().refreshReturnArrow();
}

void MainUI::switchMapBtnSkin()
{
    // Reads the scene at this moment, so it has to be called after each switch; nothing here
    // listens for one.
    mapBtn->setSkin(
        MapUIUtils::createImage(App::sceneID == GameType::WORLD_MAP ? "newMainUI/new_homeBtn" : "newMainUI/new_sceneBtn"));
}

// Rewards that fly in.

void MainUI::showGarbageReward(const Ref<BuildingData>& data)
{
    // The layer is made for the first reward and kept for later ones.
    if (!flyIcons_)
        flyIcons_ = make<FlyIconLayer>();
    add(flyIcons_); // above all bands
    flyIcons_->start(*data);
}

Point MainUI::rewardPlace(int kind) const
{
    // Goes from the control's parent to the stage and back into the HUD, so the result is right
    // whichever band holds the control. The offset is added to the control's position, in its
    // parent's coordinates.
    const auto at = [this](const DisplayObject& control, double x, double y) {
        const Point place{control.x() + x, control.y() + y};
        return globalToLocal(control.parent()->localToGlobal(place));
    };
    // Aims 19 from the item's left edge at half its height, rounded down: an item 41 high gives
    // 20.
    const auto figure = [&](const ResourceItem& item) { return at(item, 19, std::trunc(item.height() / 2)); };
    switch (kind) {
    case FlyItem::FOOD_1: return figure(*resource->food);
    case FlyItem::WATER_2: return figure(*resource->water);
    case FlyItem::WOOD_3: return figure(*resource->wood);
    case FlyItem::IRON_4: return figure(*resource->iron);
    case FlyItem::MONEY_5: return figure(*resource->money);
    case FlyItem::DIAMOND_6: return at(*rechargeBtn, 35, 35);
    // ITEM_7 and any unknown number go to the items button in the bottom bar.
    default: return at(*itemBtn, 54, 30);
    }
}

// Moving buildings.

void MainUI::startMoveBuilding()
{
    CityManager& cities = *managers().cityManager;
    // Buildings are moved in the city, so the map is left first and the map button's skin follows.
    if (App::sceneID == GameType::WORLD_MAP) {
        cities.switchCity();
        switchMapBtnSkin();
    }
    // A child of the HUD itself and not one of its bands, so it stays visible when setUI(UI_5)
    // hides them.
    moveBuildingFrame_ = addNew<Container>();
    moveBuildingFrame_->addNew<Quad>(App::NO_SCALE_WIDTH, topHeight(), 0);
    // The bars are as high as the top bar and as chat and bottom bar together, so they cover just
    // the room those leave empty.
    const double lowerBar = hudHeight() - lowerHeight();
    moveBuildingFrame_->addNew<Quad>(App::NO_SCALE_WIDTH, lowerHeight(), 0)->setY(lowerBar);
    // Ends 20 from the right edge: a width of 640 puts x at 510 and the right side at 620.
    DisplayUtil::createBtn1($("Return"), moveBuildingFrame_, {this, &MainUI::onMoveBuildingReturnClick},
                            {.x = App::NO_SCALE_WIDTH - 110 - 20, .y = lowerBar + 20, .width = 110, .height = 54, .size = 20});

    setUI(UI_5);
    inMovingBuilding = true;
    cities.startMoveBuilding();
}

void MainUI::onMoveBuildingReturnClick()
{
    // Undoes startMoveBuilding(): the move is stopped before the bands return and the city is
    // entered again.
    inMovingBuilding = false;
    CityManager& cities = *managers().cityManager;
    cities.stopMoveBuilding();
    // It has to be UI_1, the one index that also disposes the frame.
    setUI(UI_1);
    cities.enterInnerCity();
}

} // namespace game
