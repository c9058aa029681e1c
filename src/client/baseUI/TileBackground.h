#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

/// A frame of any height: a top, a middle that repeats, and a bottom. It is as wide as its middle.
class TileBackground : public LayoutGroup {
public:
    static constexpr int TYPE_1 = 1; ///< tall stand-alone pop-ups
    static constexpr int TYPE_2 = 2; ///< `BasePop` and `BasePanel`
    static constexpr int TYPE_3 = 3; ///< boxes inside of them
    static constexpr int TYPE_4 = 4;

    struct Look {
        std::string top, middle, bottom; ///< an empty name leaves the part out
        int middleOffset = 0;            ///< where the middle begins, from the top
        int bottomOffset = 0;            ///< where it ends, from the bottom
        std::string atlas = "common";
    };

    explicit TileBackground(double h, int type = TYPE_2);
    TileBackground(double h, Look look) : h_(h), look_(std::move(look)) {}

protected:
    void made() override;

private:
    double h_;
    Look look_;
};

} // namespace game
