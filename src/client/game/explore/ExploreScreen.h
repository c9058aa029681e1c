#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class BotContent;
class ButtonContent;
class MidContent;
class TopContent;

/// One place for training: who trains, where and how long still, or what is chosen for the next time.
class ExploreScreen : public BaseScreen {
public:
    // They lead to the choices.
    static constexpr const char* CHOOSE_SCENE = "chooseScene";
    static constexpr const char* CHOOSE_HERO = "chooseHero";

    ExploreScreen();

protected:
    void assetsLoaded() override;

private:
    void takeInfo(const Value& data);

    Ref<TopContent> top_;
    Ref<MidContent> mid_;
    Ref<BotContent> bottom_;
    Ref<ButtonContent> buttons_;
};

} // namespace game
