#pragma once

#include "client/Using.h"
#include "runtime/controls/Control.h"
#include "runtime/display/Image.h"

namespace rt {
class Button;
}

namespace game {

/// A milestone with its button to collect the reward.
class SingleListView : public Control {
public:
    static constexpr double HEIGHT = 100;

    SingleListView(int kind, Value entry) : kind_(kind), entry_(std::move(entry)) {}
    /// Shows the entry's present status.
    void updateView();

protected:
    void made() override;

private:
    int kind_;
    Value entry_;
    Ref<Image> check_;
    Ref<Button> button_;
};

} // namespace game
