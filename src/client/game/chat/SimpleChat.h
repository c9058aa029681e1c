#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace game {

/// The HUD's strip with the newest chat lines. A tap opens the chat.
class SimpleChat : public Button {
public:
    static constexpr int HEIGHT = 70; ///< in layout pixels; with the bottom bar the band that the scenes leave free

    void refreshList() {}
    void changeCurrentChannel() {}

protected:
    void made() override;
    void trigger() override;
};

} // namespace game
