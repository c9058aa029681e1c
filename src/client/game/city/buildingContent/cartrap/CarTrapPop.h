#pragma once

#include "client/Using.h"
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "runtime/controls/Layout.h"

namespace rt {
class TabBar;
}

namespace game {

class DisbandContents;
class ProduceContent;

/// Makes more of a type of troops or traps, or gives some of it up.
class CarTrapPop : public LayoutGroup {
public:
    explicit CarTrapPop(Ref<ArmyItem> item);

    void closePop();

protected:
    void initialize() override;

private:
    void addFrame();
    void showTab();
    void leadGuideOn();

    const Ref<ArmyItem> item_;
    Ref<TabBar> tabs_;
    Ref<ProduceContent> produce_;
    Ref<DisbandContents> disband_;
};

} // namespace game
