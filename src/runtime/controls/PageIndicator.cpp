/*
 * Shows the pages as dots and turns a tap into the choice of the nearest one. Setters only mark
 * the dots as outdated; the next layout() builds them anew, so several changes in a row cost one
 * rebuild.
 */
#include "runtime/controls/PageIndicator.h"

#include <algorithm>
#include <cmath>

#include "runtime/display/Touch.h"

namespace rt {
namespace {

Ref<DisplayObject> plainDot(double alpha)
{
    auto dot = make<Quad>(8, 8);
    dot->setAlpha(alpha);
    return dot;
}

} // namespace

void PageIndicator::made()
{
    LayoutGroup::made();
    normal_ = [] { return plainDot(0.4); };
    selectedSymbol_ = [] { return plainDot(1); };
    setLayout(Layout::horizontal(0, VAlign::Middle));
    on(TouchEvent::kType, this, &PageIndicator::onTouch);
}

void PageIndicator::setPageCount(int pages)
{
    pages_ = std::clamp(pages, 0, 1000);
    outdated_ = true;
    invalidate();
    // Pulls the selection into the new count without an event: with page index 4 selected, a count
    // of 3 selects 2.
    select(selected_, false, false);
}

void PageIndicator::setSelectedIndex(int page) { select(page, true, false); }
void PageIndicator::setSelectedIndexQuietly(int page) { select(page, false, false); }

void PageIndicator::select(int page, bool announce, bool byHand)
{
    // Without pages the upper bound stays 0, so the selection is then 0 and not negative.
    page = std::clamp(page, 0, std::max(0, pages_ - 1));
    if (page == selected_)
        return;
    selected_ = page;
    outdated_ = true;
    invalidate();
    if (announce)
        dispatchWith("change", byHand);
}

void PageIndicator::setSymbols(Symbol normal, Symbol selected)
{
    normal_ = std::move(normal);
    selectedSymbol_ = std::move(selected);
    outdated_ = true;
    invalidate();
}

void PageIndicator::setGap(double gap)
{
    // The group's layout is replaced as a whole, so a changed copy keeps the other settings.
    Layout layout = groupLayout();
    layout.gap = gap;
    setLayout(layout);
}

void PageIndicator::setPadding(const Padding& padding)
{
    Layout layout = groupLayout();
    layout.padding = padding;
    setLayout(layout);
}

void PageIndicator::layout()
{
    // A layout for another reason, such as a new gap, keeps the dots it has.
    if (std::exchange(outdated_, false)) {
        removeChildren(true);
        for (int i = 0; i < pages_; ++i)
            if (const auto& symbol = i == selected_ ? selectedSymbol_ : normal_)
                if (const Ref<DisplayObject> dot = symbol())
                    add(dot);
    }
    LayoutGroup::layout();
}

void PageIndicator::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended);
    if (!touch || touch->cancelled || !enabled() || children().empty())
        return;
    // Only the horizontal distance to a dot's middle counts. With middles at 4, 12 and 20, a tap
    // at 15 is 11, 3 and 5 away and chooses index 1; between two equally near dots the first wins.
    const auto distance = [this, x = touch->in(this).x](const Ref<DisplayObject>& dot) {
        const Rect box = dot->bounds(this);
        return std::abs(x - box.x - box.width / 2);
    };
    const auto& dots = children();
    select(static_cast<int>(std::ranges::min_element(dots, {}, distance) - dots.begin()), true, true);
}

} // namespace rt
