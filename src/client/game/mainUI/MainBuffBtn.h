#pragma once

#include <vector>

#include "client/game/buff/BuffData.h"
#include "client/game/mainUI/RotatingBtn.h"

namespace game {

/// The running buffs, on a board in the town. An empty slot stands there while there are none.
class MainBuffBtn : public RotatingBtn {
public:
    void setData(const std::vector<Ref<BuffData>>& data);

protected:
    void made() override;
    void trigger() override {} // a finger that drags the town must not open it

private:
    Ref<Image> emptySlot_;
};

} // namespace game
