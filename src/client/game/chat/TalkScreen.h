#pragma once

#include <string>

#include "client/core/BaseScreen.h"
#include "client/vo/ChatItemVO.h"

namespace game {

class ChatColumn;
class ChatInput;
class TitleBar;

/// A screen of the chat: it covers the HUD's lower bands, too.
class ChatBaseScreen : public BaseScreen {
public:
    ChatBaseScreen();

protected:
    void made() override;
};

/// A talk: who talks, what was said, and the bar to say something.
class TalkScreen : public ChatBaseScreen {
protected:
    /// A `strip` may stand above the lines.
    void createTalk(const Ref<TitleBar>& strip = nullptr);
    /// At its right end.
    static void addButton(TitleBar& strip, const Ref<Button>& button);
    /// Takes the `msg` of an event, or the first lines.
    void append(const ChatItemVO::Lines& lines, bool toEnd = false);
    static ChatItemVO::Lines linesOf(const Event& event);

    /// Adds what the managers hold of the talk.
    virtual void showStored() = 0;
    /// Says a text with something to read in it. False: it stays in the input.
    virtual bool speak(const std::string& text) = 0;
    /// The line of somebody else was tapped.
    virtual void touched(const Ref<ChatItemVO>&) {}

    double inputTop() const; ///< in the screen's content

private:
    Ref<ChatColumn> column_;
    Ref<ChatInput> input_;
};

} // namespace game
