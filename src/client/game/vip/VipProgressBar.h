#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Image;
class Label;
} // namespace rt

namespace game {

/// The pointer below the bar, with the points.
class Designator : public Container {
public:
    void setNum(double position);
    void setLabel(int points);

protected:
    void made() override;

private:
    Ref<Image> pointer_;
    Ref<Label> label_;
};

/// The player's VIP points on a bar with a mark for each level.
class VipProgressBar : public Container {
public:
    static constexpr int MOST_POINTS = 99999;

    void setNum(int points);
    /// How much of the bar is filled, in whole pixels.
    static int lengthOf(int points);

protected:
    void made() override;

private:
    void addMarks();

    Ref<Image> fill_;
    Ref<Designator> designator_;
};

} // namespace game
