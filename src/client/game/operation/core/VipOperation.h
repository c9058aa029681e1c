#pragma once

#include <functional>

#include "client/game/operation/core/OperationPanel.h"

namespace rt {
class Button;
}

namespace game {

/// What an active VIP gets on each day.
class VipOperation : public OperationPanel {
public:
    VipOperation(double height, std::function<void()> closePop);

protected:
    void takeList(const Value& data) override;
    void takeUpdate(int id, int status) override;

private:
    void createButtons();
    void showAction();
    void act();

    std::function<void()> closePop_;
    Value data_;             ///< the server's reply, with the status of today
    Value current_;          ///< the entry of the player's level, or null
    Ref<Button> action_;     ///< none before the list
    bool activates_ = false; ///< what it reads, or else it collects
};

} // namespace game
