#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

class PageBar;

/// The captives whom the player has executed.
class CemeteryScreen : public BaseScreen {
public:
    static constexpr int MAX_PAGE_SIZE = 7;

    CemeteryScreen();

protected:
    void assetsLoaded() override;

private:
    void showGraves(const Value& data);

    Ref<List> list_;
    Ref<Label> none_;
    Ref<PageBar> pages_;
};

} // namespace game
