#pragma once

#include <map>
#include <string>

#include "client/core/BaseScreen.h"

namespace game {

class QueueData;

/// The list of the player's marches.
class March : public BaseScreen {
public:
    static constexpr const char* NAME = "March";
    /// Own marches that have arrived somewhere and stay there, by march.
    static std::map<std::string, Ref<QueueData>> armyDic;

    March();
};

} // namespace game
