#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

/// Topics about equipment: rows of `moreInfoEquip`.
class EquipMoreInfoType {
public:
    static constexpr int EQUIPMENT = 1;
    static constexpr int CRAFT = 2;
    static constexpr int RANDOM_PROP = 3;
};

/// Explains a topic about equipment with pieces as examples.
class EquipMoreInfoPanel : public MoreInfoBasePanel {
public:
    void showById(int typeId);
    static void open(int typeId);
};

} // namespace game
