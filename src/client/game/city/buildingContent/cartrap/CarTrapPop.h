#pragma once

#include "client/game/city/buildingContent/cartrap/ArmyPop.h"

namespace rt {
class TabBar;
}

namespace game {

class DisbandContents;
class ProduceContent;

/// Makes more of a type of troops or traps, or gives some of it up.
class CarTrapPop : public ArmyPop {
public:
    using ArmyPop::ArmyPop;

protected:
    void initUI() override;

private:
    void showTab();
    void leadGuideOn();

    Ref<TabBar> tabs_;
    Ref<ProduceContent> produce_;
    Ref<DisbandContents> disband_;
};

} // namespace game
