/*
 * Lays out a talk: an optional strip, the column of lines below it and the input at the bottom.
 * The deriving screen calls createTalk(), which builds the parts and then fills the column through
 * showStored(). Typed text goes to speak(), and taps on lines go to touched(). When the black list
 * arrives, the lines of blocked players are taken out.
 */
#include "client/game/chat/TalkScreen.h"

#include <vector>

#include "client/App.h"
#include "client/baseUI/TitleBar.h"
#include "client/game/chat/ChatColumn.h"
#include "client/game/chat/ChatInput.h"
#include "client/game/chat/ChatItem.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "protocol/Chat.h"

namespace game {
namespace {

constexpr double kWidth = 640, kGap = 6;

Ref<DisplayObject> rowOf(const Value& value)
{
    const Ref<ChatItemVO> line(value.native<ChatItemVO>());
    if (line->sender.empty())
        return make<ChatNoticeItem>(*line);
    return make<ChatItem>(line);
}

} // namespace

ChatBaseScreen::ChatBaseScreen() : BaseScreen(AssetsTagInXml::CHAT) {}

void ChatBaseScreen::made()
{
    BaseScreen::made();
    // Divided by the scale, so that the scaled screen fills the stage: at a scale of 2 the content
    // is half as high.
    resize(App::NO_SCALE_WIDTH, App::STAGE_HEIGHT / scaleY());
}

void TalkScreen::createTalk(const Ref<TitleBar>& strip)
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const double top = strip ? add(strip)->height() + kGap : kGap;
    column_ = addNew<ChatColumn>(&rowOf);
    column_->setY(top);
    column_->resize(kWidth, inputTop() - top);
    column_->on(ChatItem::CHAT_ITEM_TOUCH, this, [this](Event& event) {
        // With the keyboard up, a tap on a line isn't passed on.
        if (!input_->isKeyboardUp())
            touched(event.data.native<ChatItem>()->chatvo);
    });
    input_ = addNew<ChatInput>([this](const std::string& text) { return speak(text); });
    input_->setY(inputTop());
    // Ends in append(), which needs the column.
    showStored();
    Conn::onReply(Protocol::S_BLACK_LIST, this, [this](Event&) { // nobody wants to go on reading him
        column_->removeIf([](const Value& line) { return line.native<ChatItemVO>()->isBlocked(); });
    });
}

void TalkScreen::addButton(TitleBar& strip, const Ref<Button>& button)
{
    strip.add(button);
    // Settles the button's size, from which its place at the right end is reckoned.
    button->validate();
    button->setMinTouchSize(80, 80);
    button->moveTo(kWidth - button->width() - 12, (strip.height() - button->height()) / 2);
}

double TalkScreen::inputTop() const { return h() - ChatInput::HEIGHT; }

void TalkScreen::append(const ChatItemVO::Lines& lines, bool toEnd)
{
    column_->append(std::vector<Value>(lines.begin(), lines.end()), toEnd);
}

ChatItemVO::Lines TalkScreen::linesOf(const Event& event)
{
    ChatItemVO::Lines lines;
    for (const Value& line : event.data["msg"].items())
        lines.emplace_back(line.native<ChatItemVO>());
    return lines;
}

} // namespace game
