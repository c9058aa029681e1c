#pragma once

#include <array>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

class CostData;

/// What some troops or traps cost of each resource, beside what the player has.
class ArmyCosts : public Container {
public:
    static constexpr double HEIGHT = 72;

    /// A resource is red when it doesn't suffice for a single one.
    void show(const CostData& one, int number);

protected:
    void made() override;

private:
    std::array<Ref<Label>, 5> amounts_;
};

} // namespace game
