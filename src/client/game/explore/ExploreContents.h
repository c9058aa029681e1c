#pragma once

#include <array>

#include "client/Using.h"
#include "client/vo/HeroVO.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/Layout.h"

namespace rt {
class ImageLoader;
}

namespace game {

class Countdown;
class HeroIcon;
class LabelBar;
class RewardTile;

// The blocks of the training screen, from top to bottom. Each shows the running training (`disInfo` of the
// server's message) or, with null, what is chosen for the next one.

/// The hero. A tap leads to the choice of another.
class TopContent : public Container {
public:
    void updateView(const Value& training);

protected:
    void made() override;

private:
    void showHero(const Ref<HeroVO>& hero);

    Ref<HeroIcon> icon_;
    Ref<Label> prompt_, name_, warning_;
    Ref<LabelBar> experience_;
};

/// The place, the time left, and what the hero reaches there.
class MidContent : public Container {
public:
    void updateView(const Value& training);

protected:
    void made() override;

private:
    void addRow(int index, const char* title);
    void showScene(int id);
    void showRewards();

    int scene_ = 0; ///< shown; 0 before the first message
    Ref<ImageLoader> picture_;
    Ref<Label> name_, prompt_;
    Ref<Countdown> time_;
    std::array<Ref<Label>, 3> values_;
};

/// What a speed-up costs and gives, while somebody trains.
class BotContent : public LayoutGroup {
public:
    void updateView(const Value& training);

protected:
    void made() override;

private:
    void showCount();

    Ref<Container> all_;
    Ref<RewardTile> item_;
    Ref<Label> cost_, gain_;
};

/// Start and help, or the end and the speed-up.
class ButtonContent : public Container {
public:
    void updateView(const Value& training);

protected:
    void made() override;

private:
    void pressLeft();
    void pressRight();
    void speedUp();

    bool isKnown_ = false; ///< the server has told how things stand
    Value training_;
    Ref<Button> left_, right_;
};

} // namespace game
