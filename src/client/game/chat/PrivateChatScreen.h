#pragma once

#include "client/game/chat/TalkScreen.h"

namespace game {

/// The talk with one friend.
class PrivateChatScreen : public TalkScreen {
public:
    void applyProperties(const Value& properties) override { item = properties["item"]; }

    Value item; ///< the partner: `toRole`, the user name, and `role`, the name on display

protected:
    void assetsLoaded() override;
    void leftStage() override;
    void showStored() override;
    bool speak(const std::string& text) override;

private:
    void forgetTalk();
};

} // namespace game
