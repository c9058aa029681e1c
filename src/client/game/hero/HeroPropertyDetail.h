#pragma once

#include <array>

#include "client/Using.h"
#include "client/vo/HeroVO.h"
#include "runtime/controls/Button.h"

namespace rt {
class Label;
}

namespace game {

class LabelBar;
class LabelItem;

/// A hero's figures on the hero screen: what it does in a fight, and how far the next level is.
class HeroPropertyDetail : public Container {
public:
    static constexpr int HEIGHT = 270;

    explicit HeroPropertyDetail(bool isMe) : isMe_(isMe) {}

    void setHvo(Ref<HeroVO> hvo);
    /// How far a hero is on the way to the next level, which there must be.
    static void showProgress(LabelBar& bar, const HeroVO& hero);

protected:
    void made() override;

private:
    void createButtons();
    void showFigures();
    void showExperience();
    void showPoints();

    const bool isMe_;
    Ref<HeroVO> hvo_;
    Ref<Label> locked_;
    Ref<Container> stats_;
    std::array<Ref<LabelItem>, 5> lines_;
    Ref<LabelBar> experience_;
    Ref<Button> more_, skills_; ///< null for another player's
};

} // namespace game
