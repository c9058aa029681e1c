#pragma once

#include "client/game/moreInfo/BaseMoreInfoCell.h"

namespace game {

/// `sub`, `image` and `des`: a heading, numbers of qualities, and the text below them.
class QuestMoreInfoCell : public BaseMoreInfoCell {
protected:
    void updateSub(const Value& obj) override;
    void updateImage(const Value& obj) override;
    void updateDes(const Value& obj) override;
};

} // namespace game
