#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// Asks before all skill points are given back, which takes an item.
class ResetSkillPop : public BasePop {
public:
    ResetSkillPop() : BasePop(300) {}

protected:
    void initUI() override;

private:
    void reset();
};

} // namespace game
