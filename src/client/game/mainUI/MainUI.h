#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
}

namespace game {

class ActivityBtn;
class ActivityButtonSprite;
class AttendanceBtn;
class BuildingData;
class CemeteryBtn;
class ExploreBtn;
class FlyIconLayer;
class FriendBtn;
class HealthBtn;
class HelpSprite;
class HeroPortrait;
class MainBuffBtn;
class MainUIButton;
class PropertyBtn;
class QuestMainButton;
class QueueSprite;
class RechargeBtn;
class RecommendBtn;
class RecommendSprite;
class ResourceBar;
class SimpleChat;
class VipButton;
class WarningBtn;

/// The HUD over the city and the map. Made after the first login and kept.
class MainUI : public Container {
public:
    // What `setUI` shows
    static constexpr int UI_1 = 1; ///< all, in the city
    static constexpr int UI_2 = 2; ///< all
    static constexpr int UI_3 = 3; ///< what is of use on the map
    static constexpr int UI_4 = 4; ///< nothing: the map fills the screen
    static constexpr int UI_5 = 5; ///< nothing: buildings are moved
    static inline int uiState = UI_1;

    // Bands of the screen that the scenes leave to the HUD, in layout pixels
    static constexpr int PADDING_TOP = 87;
    static constexpr int PADDING_BOTTOM = 182;

    static inline bool IS_HAVE_WARNING = false; ///< troops march on the player

    MainUI();

    // The bands
    Ref<Container> top, bottom;
    Ref<ActivityButtonSprite> buttonSprite;
    Ref<ResourceBar> resource;
    Ref<QueueSprite> queues;
    Ref<RecommendSprite> questSprite;
    Ref<SimpleChat> chat;

    // At the top
    Ref<HeroPortrait> heroBtn;
    Ref<HealthBtn> healthBtn;
    Ref<VipButton> vipBtn;
    Ref<PropertyBtn> propertyBtn;
    Ref<RechargeBtn> rechargeBtn;

    // At the bottom
    Ref<Button> mapBtn;
    Ref<QuestMainButton> taskBtn;
    Ref<MainUIButton> itemBtn, allianceBtn, mailBtn, moreBtn;

    // In the grid
    Ref<RecommendBtn> recommednBtn;   ///< null once the player has had an alliance
    Ref<AttendanceBtn> attendanceBtn; ///< null when attendance is over
    Ref<HelpSprite> helpSprite;
    Ref<ActivityBtn> activityBtn;
    Ref<WarningBtn> warningBtn;
    Ref<FriendBtn> friendBtn;

    // In the town
    Ref<MainBuffBtn> buffBtn;
    Ref<ExploreBtn> eBtn1, eBtn2;
    Ref<CemeteryBtn> cemeteryBtn;

    void setUI(int index);
    /// For another login.
    void reset();

    /// Room of a full-size screen, in layout pixels: down to the chat strip, which it overlaps a little.
    static int sceneHeight();
    /// Upper edges of the strips, in stage pixels.
    static int getChatBarTop();
    static int getQuestBarTop();

    /// The store.
    void openRechargePanel();
    /// Opens or closes the alliance's screens.
    void showAlliance();
    /// Shows the map, whatever is open.
    void switchScene();
    /// Shows a place of the map.
    void showPlace(int x, int y);
    /// The button between city and map shows where it leads.
    void switchMapBtnSkin();
    void setWarningVisible(bool visible);

    /// Lets the reward of a cleared obstacle fly to its places, then claims it.
    void showGarbageReward(const Ref<BuildingData>& data);
    /// Where the HUD shows a kind of reward, a number of `FlyItem`.
    Point rewardPlace(int kind) const;

    bool inMovingBuilding = false;
    /// The copy of the city in which buildings are moved, between black bars, with a way back.
    void startMoveBuilding();
    void onMoveBuildingReturnClick();

protected:
    void made() override;

private:
    void createTop();
    void createStrips();
    void createBottom();
    void layOutStrips();
    void createActivityButtons();
    void createAccountButtons();
    void createTownButtons();
    void listen();
    void showBadges();
    void showAttendance();
    void hideRecommendation();
    void pointAt(const Value& button);

    void openHero();
    void openProfile();
    void openFriends();
    void openDailyDraw();
    void openWatchTower();
    void onBottomButton(Event& event);
    void pressMapBtn();
    void sceneSwitched();

    Ref<Container> topBg_;
    Ref<FlyIconLayer> flyIcons_;
    Ref<Container> moveBuildingFrame_; ///< the bars and the way back
};

} // namespace game
