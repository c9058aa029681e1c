#pragma once

#include "client/Using.h"
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "runtime/display/Container.h"

namespace game {

/// The upper part of the pop-ups of a type of troops or traps: its picture, whom it beats, and its figures.
class ArmyFigures : public Container {
public:
    static constexpr double HEIGHT = 400;

    /// Shows the item's own count and upkeep.
    explicit ArmyFigures(Ref<ArmyItem> item) : item_(std::move(item)) {}

protected:
    void made() override;

private:
    void addLines();
    template <class Row> void addColumns(const Row& row);

    const Ref<ArmyItem> item_;
};

} // namespace game
