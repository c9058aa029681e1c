#pragma once

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// The player's settings on this device: one record in the encrypted store.
/// Whoever changes a key saves at once.
class LocalData {
public:
    static constexpr const char* NAME = "ashvaleLocalData";
    static inline Value data = Value::object();

    static void loadData();
    /// False when this device has kept nothing.
    static bool saveData();
};

} // namespace game
