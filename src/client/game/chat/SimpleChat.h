#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The HUD's strip with the newest chat lines.
class SimpleChat : public Container {
public:
    void refreshList() {}
    void changeCurrentChannel() {}
};

} // namespace game
