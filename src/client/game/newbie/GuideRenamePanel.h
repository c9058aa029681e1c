#pragma once

#include "client/Using.h"
#include "runtime/controls/Scroller.h"

namespace game {

/// Asks a new player for a name, before others read it. It can't be closed without one.
class GuideRenamePanel : public ScrollContainer {
public:
    static constexpr double WIDTH = 490, HEIGHT = 390;

protected:
    void made() override;
};

} // namespace game
