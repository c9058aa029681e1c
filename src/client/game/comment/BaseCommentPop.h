#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

class LoadAssets;

/// The frame that the pop-ups about rating the game share. Content is built once its pictures are there.
class BaseCommentPop : public LayoutGroup {
public:
    BaseCommentPop(std::string title, int height);

protected:
    static constexpr double kLeft = 95, kTextWidth = 460;

    virtual void build() = 0;
    void closePop();

    void addText(const std::string& text, double y);
    /// Has the pop-up hear of the reward for a rating. The HUD's button goes with it.
    void awaitReward();
    virtual void rewarded() {}

    void initialize() final;
    void onDispose() override;

private:
    void onReward(const Value& granted);

    std::string title_;
    int height_;
    Ref<LoadAssets> assets_;
};

} // namespace game
