#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace game {

/// A tile of the More menu.
class MoreListItem : public Button {
public:
    /// With the tile's record as data.
    static constexpr const char* ITEM_TOUCHED_EVENT = "itemTouchedEvent";

    explicit MoreListItem(Value tile) : Button(tile["label"].toText()), tile_(std::move(tile)) {}

protected:
    void made() override;
    void trigger() override { dispatchWith(ITEM_TOUCHED_EVENT, tile_); }

private:
    Value tile_;
};

} // namespace game
