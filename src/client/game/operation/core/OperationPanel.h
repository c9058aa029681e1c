#pragma once

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

/// What a tab of the milestones shows. Asks for its list as it is first shown, and keeps it while it is hidden.
class OperationPanel : public LayoutGroup {
public:
    static constexpr double WIDTH = 592;

    /// `kind` is an operation of `UIType`.
    OperationPanel(int kind, double height) : kind_(kind), height_(height) {}

protected:
    void initialize() override;
    virtual void takeList(const Value& data) = 0;
    /// One entry has another status now. There is a list already.
    virtual void takeUpdate(int id, int status) = 0;

    const int kind_;
    const double height_;

private:
    void takeReply(const Value& data);

    bool hasList_ = false;
};

} // namespace game
