/*
 * Declares a screen that holds a hero list and hands on the hero selected there.
 */
#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class HeroChoiceList;

/// Who trains next.
class SelectHeroScreen : public BaseScreen {
public:
    SelectHeroScreen();

protected:
    void assetsLoaded() override;

private:
    void choose();

    Ref<HeroChoiceList> list_;
};

} // namespace game
