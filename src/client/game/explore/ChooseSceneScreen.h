#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// Where the next training takes place. A good rating in one place opens another.
class ChooseSceneScreen : public BaseScreen {
public:
    ChooseSceneScreen();

protected:
    void assetsLoaded() override;

private:
    void choose();

    Ref<List> list_;
};

} // namespace game
