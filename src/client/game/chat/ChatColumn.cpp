#include "client/game/chat/ChatColumn.h"

namespace game {
namespace {

constexpr std::size_t kMost = 50, kOldest = 20;
constexpr double kGap = 8;

} // namespace

void ChatColumn::made()
{
    ScrollContainer::made();
    setLayout(Layout::vertical(kGap, Align::Center));
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    setClipContent(true);
}

void ChatColumn::append(const std::vector<Value>& lines, bool toEnd)
{
    if (lines.empty())
        return;
    toEnd |= atEnd(); // many lines may come at once
    if (rows_.size() >= kMost)
        trim();
    for (const Value& line : lines) {
        rows_.push_back(makeRow_(line));
        add(rows_.back());
    }
    const double newest = rows_.back()->height();
    if (toEnd || scrollPosition().y + newest > maxScrollPosition().y - layoutHeight())
        scrollToEnd();
}

void ChatColumn::clear()
{
    for (const Ref<DisplayObject>& row : std::exchange(rows_, {}))
        row->removeFromParent(true);
}

/// What is in sight stays where it is.
void ChatColumn::trim()
{
    const Point position = scrollPosition();
    const double before = maxScrollPosition().y;
    for (std::size_t i = 0; i < kOldest; ++i)
        rows_[i]->removeFromParent(true);
    rows_.erase(rows_.begin(), rows_.begin() + kOldest);
    setScrollPosition({position.x, position.y - (before - maxScrollPosition().y)});
}

void ChatColumn::scrollToEnd()
{
    stopScrolling();
    setScrollPosition(maxScrollPosition());
}

} // namespace game
