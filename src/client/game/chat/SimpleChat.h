#pragma once

#include <array>

#include "client/Using.h"
#include "client/vo/ChatItemVO.h"
#include "runtime/display/Container.h"

namespace rt {
class PageIndicator;
class ScrollContainer;
class TextField;
} // namespace rt

namespace game {

/// One line of the strip.
class SimpleChatItem : public Container {
public:
    void show(const ChatItemVO& line);

protected:
    void made() override;

private:
    std::string shown_;
    Ref<TextField> text_;
};

/// The HUD's strip with the newest lines: a page for the world and one for the alliance. A tap opens the chat.
class SimpleChat : public Container {
public:
    static constexpr int HEIGHT = 70; ///< in layout pixels; with the bottom bar the band that the scenes leave free

    /// Shows the newest lines; the page stays.
    void refreshList();
    /// Turns to the alliance's page, or without one to the world's.
    void changeCurrentChannel();

protected:
    void made() override;
    void enteredStage() override;
    void leftStage() override;

private:
    void showNewest(int channel, const std::string& none);
    void onTouch(Event& event);

    Ref<ScrollContainer> pages_;
    Ref<PageIndicator> dots_;
    std::array<std::array<Ref<SimpleChatItem>, 2>, 2> rows_; ///< by channel
    bool refreshed_ = false;
};

} // namespace game
