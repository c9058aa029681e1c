#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// The kinds of equipment that can be crafted.
class BluePrint : public BaseScreen {
public:
    BluePrint();

protected:
    void assetsLoaded() override;

private:
    void showKind();

    Ref<List> list_;
};

} // namespace game
