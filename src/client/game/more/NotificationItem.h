#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

class ToggleBtn;

/// One kind of news, with its switch. Event "change" when the player presses that.
class NotificationItem : public Container {
public:
    /// `{id, isSelected}`; the switch writes into it.
    explicit NotificationItem(Value entry) : entry_(std::move(entry)) {}

protected:
    void made() override;

private:
    void showTitle();
    void onPress();

    Value entry_;
    Ref<Label> title_;
    Ref<ToggleBtn> toggle_;
};

} // namespace game
