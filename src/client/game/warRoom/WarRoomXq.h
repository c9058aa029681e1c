#pragma once

#include <vector>

#include "client/Using.h"
#include "client/game/warRoom/WarRoomModel.h"
#include "runtime/controls/Scroller.h"

namespace game {

/// The war room's details: key figures of the base, whose rows lead to what they are made of.
class WarRoomXq : public ScrollContainer {
public:
    void setValue(const std::vector<WarRoomModel::Detail>& details);

protected:
    void made() override;

private:
    Ref<DisplayObject> createDetail(const WarRoomModel::Detail& detail);
};

/// The war room's overview: the levels of all buildings, by the parts of the base.
class WarRoomGk : public ScrollContainer {
public:
    void setValue(const std::vector<WarRoomModel::Overview>& parts);

protected:
    void made() override;
};

} // namespace game
