#pragma once

#include <vector>

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
}

namespace game {

class HeroSkillView;

/// The skill tree of the main hero.
class HeroSkillScreen : public BaseScreen {
public:
    HeroSkillScreen();

protected:
    void assetsLoaded() override;

private:
    void refresh() override;

    Ref<Label> points_;
    Ref<Button> reset_;
    std::vector<Ref<HeroSkillView>> views_;
};

} // namespace game
