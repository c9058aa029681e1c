#pragma once

#include "client/Using.h"
#include "runtime/controls/Control.h"

namespace rt {
class TextInput;
}

namespace game {

class TickList;

/// Finds players by the name that others see, and asks them to be friends.
class FriendSearchContent : public Control {
public:
    explicit FriendSearchContent(double height) : height_(height) {}

protected:
    void initialize() override;

private:
    double createInput();
    void search();
    void ask();

    const double height_;
    Ref<TextInput> input_;
    Ref<TickList> list_;
};

} // namespace game
