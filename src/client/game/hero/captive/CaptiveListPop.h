#pragma once

#include "client/baseUI/BasePop.h"
#include "client/game/map/vo/WorldTileVO.h"

namespace rt {
class List;
}

namespace game {

/// Who is held prisoner at a tile, and what there is to earn for freeing them.
class CaptiveListPop : public BasePop {
public:
    explicit CaptiveListPop(const WorldTileVO& tile);

protected:
    void initUI() override;

private:
    void showCaptives(const Value& data);

    const WorldTileVO tile_;
    Ref<List> list_;
};

} // namespace game
