#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace game {

/// The HUD's strip with the newest chat lines.
class SimpleChat : public Container {
public:
    void refreshList() {}
    void changeCurrentChannel() {}

protected:
    void made() override { addNew<Quad>(640, 60, 0x1B1512); }
};

} // namespace game
