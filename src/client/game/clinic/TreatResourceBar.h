#pragma once

#include <array>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class CostData;
class ResourceItem;

/// What something costs of each resource, red where the player has less. A tap offers more of it.
class TreatResourceBar : public Container {
public:
    static constexpr int HEIGHT = 50;

    void setResource(const CostData& cost);

protected:
    void made() override;

private:
    std::array<Ref<ResourceItem>, 5> items_; ///< food, water, wood, iron, money
};

} // namespace game
