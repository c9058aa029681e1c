#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A tile of the More menu.
class MoreListItem : public Container {
public:
    /// With the tile's record as data.
    static constexpr const char* ITEM_TOUCHED_EVENT = "itemTouchedEvent";

    explicit MoreListItem(Value tile) : tile_(std::move(tile)) {}

protected:
    void made() override;

private:
    Value tile_;
};

} // namespace game
