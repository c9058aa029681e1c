#pragma once

#include "client/game/moreInfo/BaseMoreInfoCell.h"

namespace game {

/// A level (`level`, `kind`) and its figures (`lines`).
class BuildingMoreInfoCell : public BaseMoreInfoCell {
public:
    static constexpr int NONE = 0;
    static constexpr int BLACK = 1;
    static constexpr int RED = 2;

protected:
    void updateSub(const Value& obj) override;
    void addBackground(int kind, double height);
};

} // namespace game
