#pragma once

#include <vector>

#include "client/baseUI/BasePop.h"

namespace game {

/// How long a rally waits for allies before it sets out. Then the leader chooses who goes.
class RallyOptionPop : public BasePop {
public:
    /// Against a tile of this kind and level.
    RallyOptionPop(int type, bool isBoss, int lv = 0);

protected:
    void initUI() override;

private:
    void confirm();

    int type_;
    bool isBoss_;
    int lv_;
    std::vector<int> minutes_;
    Ref<ToggleGroup> choice_;
};

} // namespace game
