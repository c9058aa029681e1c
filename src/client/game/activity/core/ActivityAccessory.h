#pragma once

#include "client/Using.h"
#include "client/game/activity/ActivityData.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// A row of the list of events.
class ActivityAccessory : public Container {
public:
    explicit ActivityAccessory(Ref<ActivityData> data) : data_(std::move(data)) {}

    void setTimeText(double remainTime); ///< milliseconds

protected:
    void made() override;

private:
    Ref<ActivityData> data_;
    Ref<Label> time_;
};

} // namespace game
