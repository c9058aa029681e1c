#pragma once

#include <string>

#include "client/Using.h"
#include "client/game/activity/ActivityRewards.h"
#include "runtime/display/Container.h"

namespace game {

class Icon;

/// What an event gives: a picture, a name and how many.
class EventRewardRow : public Container {
public:
    /// `background` is a texture of the atlas "activity"; `sign` stands before the count.
    EventRewardRow(EventReward reward, std::string background, std::string sign, double textSize = 22, double textWidth = 330);

    static Ref<Icon> createIcon(const EventReward& reward);
    /// A resource's comes with its amount.
    static std::string nameOf(const EventReward& reward);

protected:
    void made() override;

private:
    EventReward reward_;
    std::string background_, sign_;
    double textSize_, textWidth_;
};

} // namespace game
