#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace rt {
class Label;
}

namespace game {

class HealAllBtn;
class ResearchButton;
class TipBox;
class TreatCDBar;
class TreatResourceBar;

/// The repair station: the wounded, which of them are to be healed and what that costs, and the repair that runs.
class TreatContent : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

    void updateView() override { showTotals(); }

protected:
    void made() override;
    void enteredStage() override;
    void leftStage() override;

private:
    enum class Cover { None, Operation, Empty };

    void createColumn();
    void createButtons();

    void refresh();
    void onQueueCount(Event& event);
    void onQueueChange();
    void setListData();
    void showTotals();
    void setCost();
    void setBtnState();
    void setChoosable(bool choosable);

    void showMask(Cover cover);
    Ref<TipBox> addTip();
    void coverRepair();
    void fillEmpty();
    double columnY() const;
    void placeColumn(double y);

    void openSelected();
    void healAll();
    void healAtOnce();

    Ref<TreatResourceBar> cost_;
    Ref<TreatCDBar> bar_; ///< while a repair runs
    Ref<ScrollContainer> column_;
    Ref<Label> wounded_, chosen_;
    Ref<List> list_;
    Ref<Button> information_, queueAll_;
    Ref<ResearchButton> instant_;
    Ref<HealAllBtn> heal_;
    Cover covered_ = Cover::None;
    Ref<Container> mask_;
};

} // namespace game
