#pragma once

#include "client/game/chat/TalkScreen.h"

namespace game {

/// The channel of the world, or of the alliance.
class ChatScreen : public TalkScreen {
public:
    void applyProperties(const Value& properties) override { channel = properties["channel"].toInt(); }

    int channel = 0; ///< `ChatChannel::CITY` or `ALLIANCE`

protected:
    void assetsLoaded() override;
    void showStored() override;
    bool speak(const std::string& text) override;
    void touched(const Ref<ChatItemVO>& line) override;

private:
    Ref<TitleBar> createStrip();
    void showMembers();
    void takeLines(const ChatItemVO::Lines& lines, bool first);
};

} // namespace game
