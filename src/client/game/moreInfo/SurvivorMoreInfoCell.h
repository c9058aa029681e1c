#pragma once

#include "client/game/moreInfo/BaseMoreInfoCell.h"

namespace game {

/// `sub` and `des`: a heading and the text below it.
class SurvivorMoreInfoCell : public BaseMoreInfoCell {
protected:
    void updateSub(const Value& obj) override;
    void updateDes(const Value& obj) override;
};

} // namespace game
