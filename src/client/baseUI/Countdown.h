#pragma once

#include <string>

#include "client/core/ITimeCounter.h"
#include "client/utils/DisplayUtil.h"

namespace game {

/// A text that counts a time down by the clock, a second at a time while it is in sight. Event "complete",
/// once, when the time is over; for one out of sight, as soon as it is shown again.
class Countdown : public LayoutGroup, public ITimeCounter {
public:
    /// `before` stands in front of the time.
    explicit Countdown(const LabelOptions& look = {}, std::string before = {});

    void start(double seconds);
    double remaining() const; ///< seconds, 0 when it is over
    void updateTime() override;

protected:
    void made() override;
    void enteredStage() override;
    void leftStage() override;

private:
    const std::string before_;
    Ref<Label> text_;
    double end_ = 0; ///< by the loop's clock, in milliseconds
    bool runs_ = false;
};

} // namespace game
