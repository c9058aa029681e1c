#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Check;
}

namespace game {

/// A player who wants to join the alliance, with a box to tick.
class SingleApplication : public Container {
public:
    static constexpr const char* SELECT_PLAYER_APPLICATION = "select_application"; ///< `{select, userName}`, by hand

    explicit SingleApplication(const Value& data);

    void updateSelect(bool select);

private:
    Ref<Check> box_;
};

} // namespace game
