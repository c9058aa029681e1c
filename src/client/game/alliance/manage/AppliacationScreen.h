#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class TickList;

/// Answers players who want to join the alliance.
class AppliacationScreen : public BaseScreen {
public:
    AppliacationScreen();
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void createList();
    void answer(int type);

    Ref<TickList> list_;
};

} // namespace game
