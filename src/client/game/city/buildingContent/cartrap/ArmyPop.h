#pragma once

#include "client/Using.h"
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "runtime/controls/Layout.h"

namespace game {

/// A pop-up about one type of troops or traps: its name, picture and figures, and below them what can be done with it.
class ArmyPop : public LayoutGroup {
public:
    explicit ArmyPop(Ref<ArmyItem> item);

    /// Takes the pop-up away for good.
    virtual void closePop();

protected:
    static constexpr double WIDTH = 640, HEIGHT = 840;

    /// Builds what stands below the figures, from `contentY()` on.
    virtual void initUI() = 0;
    static double contentY();
    void initialize() final;

    const Ref<ArmyItem> item_;
};

} // namespace game
