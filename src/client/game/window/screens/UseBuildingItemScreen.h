#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// Sells the items that a building asks for.
class UseBuildingItemScreen : public BaseScreen {
public:
    UseBuildingItemScreen();

    /// itemType, itemEffectType, useComplete, buyOnly and buildingType.
    Value param;

    void applyProperties(const Value& properties) override { param = properties["param"]; }
    void updateView() override;

protected:
    void assetsLoaded() override;

    virtual Value items() const;
    /// Other items are kept for the building.
    virtual bool usableHere(const Value& row) const;

private:
    Ref<DisplayObject> createRow(const Value& row);
    bool get(const Value& item);

    Ref<List> list_;
};

} // namespace game
