#pragma once

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

/// The announcement that the server keeps.
class AnnouncementPop : public LayoutGroup {
public:
    void closePop();
};

} // namespace game
