#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class ResourceItem;

/// The player's food, water, wood, iron and money on the HUD.
class ResourceBar : public Container {
public:
    ResourceBar();

    void refresh();
    /// Whether the troops eat more than the fields yield.
    static bool checkNegativeGrowth();

    Ref<ResourceItem> food, water, wood, iron, money;

protected:
    void made() override;

private:
    void onChange();
};

} // namespace game
