#pragma once

#include <string>

#include "client/core/BaseManager.h"

namespace game {

/// Alliance rallies and defences.
class WarManager : public BaseManager {
public:
    static constexpr int ATK = 1;
    static constexpr int DEF = 2;

    Value rallyList = Value::list();
    Value defenseList = Value::list();
    int selectTabType = 0; ///< what the war screen opens with: 0 rallies, 1 defences

    void reset() override;

    /// Shows a rally.
    void openDetailScreen(const std::string&) {}
};

} // namespace game
