#pragma once

#include <vector>

#include "client/game/activity/ActivityData.h"
#include "client/game/mainUI/RotatingBtn.h"

namespace game {

/// The running events. Hidden while there are none.
class ActivityBtn : public RotatingBtn {
public:
    using Activities = std::vector<Ref<ActivityData>>;
    /// The same list again changes nothing.
    void setData(const Activities& data);

protected:
    void made() override;

private:
    Activities data_;
};

} // namespace game
