/*
 * Declares the two milestone tabs, which share one list panel and differ only in the kind they
 * pass to it.
 */
#pragma once

#include "client/game/datas/UIType.h"
#include "client/game/operation/core/OperationPanel.h"

namespace rt {
class List;
}

namespace game {

/// A list of milestones, the nearest on top.
class MilestonePanel : public OperationPanel {
public:
    using OperationPanel::OperationPanel;

protected:
    void takeList(const Value& data) override;
    void takeUpdate(int id, int status) override;

private:
    // Null until the first takeList().
    Ref<List> list_;
};

// The kind decides which replies the panel takes and which icon its rows show.
class BuildingOperation : public MilestonePanel {
public:
    explicit BuildingOperation(double height) : MilestonePanel(UIType::OPERATION_BUILDING, height) {}
};

class HeroOperation : public MilestonePanel {
public:
    explicit HeroOperation(double height) : MilestonePanel(UIType::OPERATION_HERO, height) {}
};

} // namespace game
