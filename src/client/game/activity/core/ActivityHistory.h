#pragma once

#include "client/Using.h"
#include "client/game/activity/ActivityData.h"
#include "runtime/controls/Layout.h"

namespace game {

/// The best of an event's past periods, asked for as it is first shown.
class ActivityHistory : public LayoutGroup {
public:
    ActivityHistory(Ref<ActivityData> data, double height) : data_(std::move(data)), height_(height) {}

protected:
    void initialize() override;

private:
    void showHistory(const Value& periods);

    Ref<ActivityData> data_;
    double height_;
};

} // namespace game
