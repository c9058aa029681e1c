#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class ImageLoader;
class Label;
} // namespace rt

namespace game {

class HeroVO;

/// The head of the troop choice: who leads, how many march, and what they can carry.
class HeroItem : public Container {
public:
    static constexpr int HEIGHT = 96;

    void update(const HeroVO* hero, double units, double limit, double load);

protected:
    void made() override;

private:
    Ref<ImageLoader> picture_;
    Ref<Label> name_, units_, load_;
};

} // namespace game
