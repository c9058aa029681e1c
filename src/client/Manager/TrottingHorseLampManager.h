#pragma once

#include <string>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"

namespace game {

/// Sends the server's announcement across the screen again and again until its end.
class TrottingHorseLampManager : public BaseManager, public ITimeCounter {
public:
    /// `stopTime` is server time; `rate` lies between the starts of two passes. Both in seconds.
    void show(const std::string& content, double stopTime, const std::string& color, int rate);
    /// A pass on the screen runs to its end.
    void hide();
    void updateTime() override;

private:
    void startPass();

    std::string content_, color_;
    double rate_ = 0;     ///< milliseconds
    double stopTime_ = 0; ///< milliseconds
    double onceStartTime_ = 0;
};

} // namespace game
