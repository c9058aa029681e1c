#pragma once

#include "client/game/moreInfo/BaseMoreInfoCell.h"

namespace game {

/// `sub`, `image` and `des`: a heading, ids of blueprints, and the text below them.
class EquipMoreInfoCell : public BaseMoreInfoCell {
protected:
    void updateSub(const Value& obj) override;
    void updateImage(const Value& obj) override;
    void updateDes(const Value& obj) override;

private:
    double bottom() const; ///< of what is there already
};

} // namespace game
