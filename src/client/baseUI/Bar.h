#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Label;
class ProgressBar;
class Tween;
} // namespace rt

namespace game {

/// Counts down by itself, from its first showing on. At the end it disposes itself, then calls.
class Bar : public LayoutGroup {
public:
    /// Times in seconds. `showInfo` stands before the remaining time.
    Bar(int width, int remainTime, int totalTime, std::string styleName, std::string showInfo = {},
        std::function<void()> completeHandler = {});

protected:
    void initialize() override;
    void onDispose() override;

private:
    void onUpdate(double value);
    void onComplete();
    std::string textFor(int seconds) const;

    int barWidth_, remainTime_, totalTime_;
    std::string themesName_, showInfo_;
    std::function<void()> completeHandler_;
    Ref<ProgressBar> progress_;
    Ref<Label> info_;
    Ref<Tween> tween_;
    int lastValue_ = 0;
};

} // namespace game
