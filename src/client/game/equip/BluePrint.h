#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// The kinds of equipment that can be crafted.
class BluePrint : public BaseScreen {
public:
    static constexpr const char* NAME = "bluePrintPanel";

    BluePrint();

protected:
    void assetsLoaded() override;

private:
    void showKind();

    Ref<List> list_;
};

} // namespace game
