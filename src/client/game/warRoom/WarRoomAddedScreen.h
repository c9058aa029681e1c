#pragma once

#include "client/core/BaseScreen.h"
#include "client/game/warRoom/WarRoomModel.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// Where a figure of the base comes from: all bonuses and their sources.
class WarRoomAddedScreen : public BaseScreen {
public:
    WarRoomAddedScreen();

    static void open(const WarRoomModel::Detail& detail);

    /// `type` and `icon` of a detail.
    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;

private:
    void addRow(const WarRoomModel::Row& row);

    int type_ = 0;
    std::string icon_;
    Ref<ScrollContainer> column_;
};

} // namespace game
