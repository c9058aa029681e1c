#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace game {

/// The HUD's strip with the newest chat lines.
class SimpleChat : public Container {
public:
    static constexpr int HEIGHT = 70; ///< in layout pixels; with the bottom bar the band that the scenes leave free

    void refreshList() {}
    void changeCurrentChannel() {}

protected:
    /// It reaches a little under the bar below.
    void made() override { addNew<Quad>(640, HEIGHT + 10, 0x1B1512); }
};

} // namespace game
