#pragma once

#include "client/Using.h"

namespace game {

/// Opens the map's bars and pop-ups.
class MapUIManager {
public:
    static MapUIManager& getInstance();
    void addTopBarToStage() {}
    void removeTopBarFromState() {}
};

} // namespace game
