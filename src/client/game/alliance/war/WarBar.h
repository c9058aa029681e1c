#pragma once

#include "client/Using.h"
#include "client/core/ITimeCounter.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Label;
}

namespace game {

class LabelBar;

/// What a war is doing, and how long still.
class WarBar : public LayoutGroup, public ITimeCounter {
public:
    explicit WarBar(const Value& war);

    void updateTime() override;

protected:
    void made() override;
    void layout() override;
    void enteredStage() override;
    void leftStage() override;

private:
    const int state_;
    const double total_; ///< seconds
    const double end_;   ///< by the loop's clock, in milliseconds
    Ref<LabelBar> bar_;
    Ref<Label> caption_, time_;
};

} // namespace game
