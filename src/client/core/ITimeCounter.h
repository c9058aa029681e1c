#pragma once

#include "client/Using.h"

namespace game {

/// Something that looks at the clock once a second while it is attached to `TimeCounter`. One that ends is
/// detached by itself.
class ITimeCounter {
public:
    virtual void updateTime() = 0;

protected:
    virtual ~ITimeCounter();
};

} // namespace game
