#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class ActivityButtonSprite;
class AttendanceBtn;
class BuildingData;
class FlyIconLayer;
class HealthBtn;
class HeroPortrait;
class MainUIButton;
class PropertyBtn;
class QueueSprite;
class RechargeBtn;
class ResourceBar;
class SimpleChat;

/// The HUD over the city and the map. Made after the first login and kept.
class MainUI : public Container {
public:
    // What `setUI` shows
    static constexpr int CITY = 1;
    static constexpr int MAP = 3;
    static constexpr int MOVE_BUILDING = 5; ///< nothing

    // Bands of the screen that the scenes leave to the HUD, in layout pixels
    static constexpr int PADDING_TOP = 87;
    static constexpr int PADDING_BOTTOM = 182;

    MainUI();

    Ref<HeroPortrait> heroBtn;
    Ref<HealthBtn> healthBtn;
    Ref<PropertyBtn> propertyBtn;
    Ref<ResourceBar> resource;
    Ref<RechargeBtn> rechargeBtn;
    Ref<ActivityButtonSprite> buttonSprite;
    Ref<QueueSprite> queues;          ///< running jobs
    Ref<AttendanceBtn> attendanceBtn; ///< null when attendance is over
    Ref<SimpleChat> chat;

    /// For another login.
    void reset();

    /// Room of a full-size screen, in layout pixels: down to the chat strip, which it overlaps a little.
    static int sceneHeight();
    /// Upper edge of the chat strip, in stage pixels.
    static int getChatBarTop();
    static int getQuestBarTop() { return getChatBarTop(); }
    static constexpr int UI_3 = 3, UI_4 = 4;
    static inline int uiState = 1;
    /// Opens the store.
    void openRechargePanel() {}

    void setUI(int index);
    /// The button between city and map shows where it leads.
    void switchMapBtnSkin() {}
    static inline bool IS_HAVE_WARNING = false; ///< troops march on the player
    void setWarningVisible(bool) {}
    /// Lets the reward of a cleared obstacle fly to its places, then claims it.
    void showGarbageReward(const Ref<BuildingData>& data);
    static constexpr int ITEM_REWARD = 7;
    /// Where the HUD shows a kind of reward: a resource number of `CostData`, or an item.
    Point rewardPlace(int kind) const;

    bool inMovingBuilding = false;
    /// The copy of the city in which buildings are moved, between black bars, with a way back.
    void startMoveBuilding();
    void onMoveBuildingReturnClick();

protected:
    void made() override;

private:
    void createTop();
    void createBottom();
    void onMore();

    Ref<Container> topBg_, top_, bottom_;
    Ref<MainUIButton> moreBtn_;
    Ref<FlyIconLayer> flyIcons_;
    Ref<Container> moveBuildingFrame_; ///< the bars and the way back
};

} // namespace game
