#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// The categories of buffs.
class BuffScreen : public BaseScreen {
public:
    BuffScreen();

protected:
    void assetsLoaded() override;

private:
    void choose();

    Ref<List> list_;
};

/// The buffs of the chosen category.
class BuffDetailScreen : public BaseScreen {
public:
    BuffDetailScreen();

protected:
    void assetsLoaded() override;
};

} // namespace game
