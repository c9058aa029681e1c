#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// Tells where gifts come from.
class GiftInfoPop : public BasePop {
public:
    GiftInfoPop() : BasePop(300) {}

protected:
    void initUI() override;
};

} // namespace game
