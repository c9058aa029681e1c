/*
 * Keeps a bounded list of chat lines and scrolls to new ones unless the reader is further up.
 * append and scrollToEnd move the list, while follow makes up for a scroll that a finger on the
 * list held back.
 */
#include "client/game/chat/ChatColumn.h"

#include "client/themes/Component.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr int kMost = 50, kOldest = 20;
constexpr double kGap = 8;

} // namespace

void ChatColumn::made()
{
    List::made();
    setLayout(Layout::vertical(kGap));
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    setRowStyleName(Component::NO_SKIN_LIST_ITEMRENDERER);
    setSelectable(false);
    setRowContent(makeRow_);
    setDataProvider(Value::list());
    on(TouchEvent::kType, this, &ChatColumn::follow);
}

void ChatColumn::append(const std::vector<Value>& lines, bool toEnd)
{
    if (lines.empty())
        return;
    // Must be asked before the new lines go in, as they move the end.
    toEnd |= atEnd(); // many lines may come at once
    // At 50 lines the oldest 20 go, which leaves 30 before the new ones are added.
    if (length() >= kMost)
        for (int i = 0; i < kOldest; ++i)
            dataProvider()->removeItemAt(0);
    for (const Value& line : lines)
        dataProvider()->push(line);
    const double newest = partsOf(length() - 1).content->height();
    // Also scrolls when near the end: with a maximum of 1000, a view of 400 and a newest row of
    // 50, any position above 550 counts.
    if (toEnd || scrollPosition().y + newest > maxScrollPosition().y - layoutHeight())
        scrollToEnd();
}

void ChatColumn::removeIf(const std::function<bool(const Value& line)>& goes)
{
    // Runs backwards, so a removal does not shift the lines still to be checked.
    for (int i = length() - 1; i >= 0; --i)
        if (goes(dataProvider()->itemAt(i)))
            dataProvider()->removeItemAt(i);
}

void ChatColumn::scrollToEnd()
{
    if (isDragged())
        return;
    follows_ = held(); // new lines show as the finger leaves
    if (follows_)
        return;
    stopScrolling();
    setScrollPosition(maxScrollPosition());
}

void ChatColumn::follow()
{
    if (!follows_ || held())
        return;
    // A list still moving after the finger has left is the reader's own scroll, so the pending
    // jump is dropped.
    if (isScrolling())
        follows_ = false;
    else
        scrollToEnd();
}

} // namespace game
