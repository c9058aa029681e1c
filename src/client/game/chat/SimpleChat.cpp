/*
 * Shows the two newest lines of two channels on pages that snap, with dots that follow the
 * scrolling. On stage it listens for new chats and fills its rows from the ChatManager's contents;
 * on entering it refreshes at once, as it hears of no chats while away. A change of the alliance's
 * name refreshes the lines and picks the page anew. The rows are reused and only their markup
 * changes.
 */
#include "client/game/chat/SimpleChat.h"

#include <algorithm>
#include <cmath>

#include "client/App.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatChannel.h"
#include "client/game/chat/ChatLooks.h"
#include "client/game/chat/ChatPanel.h"
#include "client/gameData/RoleData.h"
#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/Scroller.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr double kWidth = 640, kText = 540, kTextX = 50, kRow = 27, kTurn = 0.3;

} // namespace

void SimpleChatItem::made()
{
    Container::made();
    text_ = add(chatLooks::row(kText, {.size = 18, .color = ink::BRIGHT}));
}

void SimpleChatItem::show(const ChatItemVO& line)
{
    // A line without a sender, such as the note for an empty channel, stays bare; others get the
    // speaker in front, with the VIP level if it is to be shown.
    std::string markup = line.ShowContent();
    if (!line.sender.empty()) {
        const bool showsVip = SceneManager::getInstance().vipManager->getChatVip();
        markup =
            TextField::colored((showsVip ? $("VIP") + std::to_string(line.vip) : "") + chatLooks::speaker(line), ink::HEADING) +
            markup;
    }
    // exchange() stores the new markup and hands back the old, so an unchanged line isn't set
    // again at a refresh.
    if (markup != std::exchange(shown_, markup))
        text_->setMarkup(markup);
}

void SimpleChat::made()
{
    Container::made();
    addNew<Quad>(kWidth, HEIGHT + 10, 0x1B1512); // reaches a little under the bar below
    pages_ = addNew<ScrollContainer>();
    pages_->resize(kWidth, HEIGHT);
    pages_->setLayout(Layout::horizontal());
    pages_->setScrollPolicy(ScrollPolicy::Auto, ScrollPolicy::Off);
    pages_->setSnapToPages(true);
    pages_->setShowScrollBars(false);
    for (auto& page : rows_) {
        const auto sheet = pages_->addNew<Container>();
        // Invisible, but it gives the sheet the size of a whole page, however short its rows are.
        sheet->addNew<Quad>(kWidth, HEIGHT)->setAlpha(0);
        double y = 13; // screens reach a little over the strip
        for (auto& row : page) {
            row = sheet->addNew<SimpleChatItem>();
            row->moveTo(kTextX, y);
            y += kRow;
        }
    }
    dots_ = addNew<PageIndicator>();
    // Returns a function that makes a fresh image, since each dot has to be a display object of
    // its own.
    const auto dot = [](const char* name) { return [name] { return MapUIUtils::createImage(name); }; };
    dots_->setSymbols(dot("newMainUI/new_chatPageIndicatorNormal"), dot("newMainUI/new_chatPageIndicatorSelected"));
    dots_->setGap(6);
    dots_->setPageCount(static_cast<int>(rows_.size()));
    dots_->setTouchable(false);
    dots_->moveTo(6, (HEIGHT - 14) / 2);
    pages_->on("scroll", this, [this](Event&) { dots_->setSelectedIndexQuietly(pages_->page()); });
    on(TouchEvent::kType, this, &SimpleChat::onTouch);
    SceneManager::getInstance().allianceManager->on(AllianceManager::NAME_CHANGE, this, [this](Event&) {
        refreshList();
        changeCurrentChannel();
    });
}

void SimpleChat::enteredStage()
{
    Container::enteredStage();
    SceneManager::getInstance().chatManager->on(ChatManager::RECEIVE_NEW_CHAT, this, &SimpleChat::refreshList);
    refreshList();
}

void SimpleChat::leftStage()
{
    SceneManager::getInstance().chatManager->off(this, ChatManager::RECEIVE_NEW_CHAT);
    Container::leftStage();
}

void SimpleChat::refreshList()
{
    const std::string none = $("No Chats Yet...");
    showNewest(ChatChannel::CITY, none);
    showNewest(ChatChannel::ALLIANCE, RoleData::allianceId.empty() ? $("Join an Alliance!") : none);
    // Only the first refresh turns the page; later ones leave the reader where he has swiped to.
    if (!std::exchange(refreshed_, true))
        changeCurrentChannel();
}

/// Two lines, the newer one below.
void SimpleChat::showNewest(int channel, const std::string& none)
{
    // The channel is also the index of the page, so with two pages it has to be 0 or 1.
    const auto& lines = SceneManager::getInstance().chatManager->contents[static_cast<std::size_t>(channel)];
    ChatItemVO::Lines newest(lines.end() - static_cast<std::ptrdiff_t>(std::min<std::size_t>(2, lines.size())), lines.end());
    std::stable_sort(newest.begin(), newest.end(), [](const auto& a, const auto& b) { return a->time < b->time; });
    const auto note = make<ChatItemVO>();
    if (newest.empty())
        note->content = none;
    // Pads to two rows: a single stored line gets an empty row below it. Without lines both rows
    // would be the note, so the second is made blank afterwards.
    newest.resize(2, note);
    if (lines.empty())
        newest[1] = make<ChatItemVO>();
    for (std::size_t i = 0; i < newest.size(); ++i)
        rows_[static_cast<std::size_t>(channel)][i]->show(*newest[i]);
}

void SimpleChat::changeCurrentChannel() { pages_->scrollToPage(RoleData::allianceId.empty() ? 0 : 1, kTurn); }

void SimpleChat::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended);
    // Swiping between the pages ends in a touch as well, so a finger that moved farther than the
    // scaled offset opens nothing.
    if (!touch || touch->cancelled ||
        std::hypot(touch->stage.x - touch->beganStage.x, touch->stage.y - touch->beganStage.y) >
            App::TOUCH_OFFSET * App::getScaleX())
        return;
    ChatPanel::index = ChatPanel::CHATS;
    SceneManager::getInstance().navManager->showScreen(screen<ChatPanel>(), {{"complete", NavManager::closeNav}});
}

} // namespace game
