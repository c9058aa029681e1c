#pragma once

#include <string>

#include "client/baseUI/BaseSprite.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

class Bar;
class CostData;
class Icon;
class LabelBar;
class PriceButton;
class QueueData;

/// The strip on top of a building's windows: its icon and level, and the buttons that build, upgrade,
/// remove, finish, cancel and speed up. It works on what is selected in the `BuildingManager`.
///
/// Asks its window on by bubbling events: "closeNav", "complete" and "showBuildingUpgrade".
class SubBuildSprite : public BaseSprite {
public:
    static constexpr int HEIGHT = 149;
    static constexpr const char* SHOW_BUILDING_UPGRADE = "showBuildingUpgrade";
    static constexpr const char* CLOSE_NAV = "closeNav";

    SubBuildSprite();

    /// Shows the present state for "buildingInfo", "buildingGrade" or "buildingBuild", as in `UIType`.
    void update(const std::string& type_);

protected:
    void made() override;
    void enteredStage() override;
    void leftStage() override;

private:
    /// What a button does. It is kept beside the label: in some languages two labels are the same.
    enum class Action { None, Build, Upgrade, Deconstruct, Cancel, InstantBuild, SpeedUp, Free };
    static constexpr int kActions = 8;

    void createIcon();
    void createButtons();
    void createTimes();
    void show(Button& button, Action& shown, Action action);
    void showTip(bool tip_);
    void showLevel(int level, int maxLevel);
    void markQueue(bool mark);

    void refreshInfo();
    void refreshBuild();
    void showJob(const QueueData& job, int level);
    void removeQueueBar();
    void tick();

    void run(Action action);
    void build();
    void instantBuild();
    void cancel();
    void speedUp();
    void finishFree();

    Ref<QueueData> jobHere() const; ///< the building job, if it is on the selected plot
    int levelHere() const;
    int targetLevel() const;
    int price() const;
    static int itemPrice(int buildingId, int level);

    std::string type_;
    Ref<Icon> icon_;
    Ref<LabelBar> level_;
    Ref<PriceButton> btn1_, goldBtn_;
    Ref<Button> btn2_;
    Action action1_ = Action::None, action2_ = Action::None;
    Ref<Container> times_; ///< original and real time, above the buttons
    Ref<Label> originalText_, realText_, tip_;
    Ref<Bar> queueBar_;
};

} // namespace game
