/*
 * Builds rows of buttons from plain descriptions. A TabBar puts each toggle button both in a
 * ToggleGroup, which holds the selection, and among its own children, then shares its width out
 * evenly in `layout`. The group's change event is passed on as the bar's own. A ButtonGroup keeps
 * its items and remakes the buttons when items or style name change, leaving placement to
 * LayoutGroup.
 */
#include "runtime/controls/TabBar.h"

#include <algorithm>
#include <cmath>

namespace rt {

void TabBar::made()
{
    Control::made();
    group_ = make<ToggleGroup>();
    group_->on("change", this, &TabBar::onGroupChange);
}

void TabBar::setTabs(std::vector<Tab> tabs)
{
    // A copy, so the old tabs can still be walked once the group has let go of them.
    const auto old = group_->buttons();
    group_->clear();
    for (const auto& tab : old)
        tab->removeFromParent(true);

    std::size_t place = 0; // below badges and the like that were added to the bar
    for (Tab& each : tabs) {
        auto tab = make<ToggleButton>(std::move(each.label));
        tab->addStyleName(tabStyleName_);
        if (each.icon)
            tab->setIcon(each.icon);
        tab->setEnabled(enabled());
        group_->add(tab);
        insert(tab, place++);
    }
    invalidate();
}

void TabBar::setTabLabel(int index, std::string label)
{
    if (ToggleButton* found = tab(index))
        found->setLabel(std::move(label));
}

int TabBar::selectedIndex() const { return group_->selectedIndex(); }
void TabBar::setSelectedIndex(int index) { group_->setSelectedIndex(index); }
void TabBar::setSelectedIndexQuietly(int index) { group_->setSelectedIndexQuietly(index); }
int TabBar::numTabs() const { return static_cast<int>(group_->buttons().size()); }

ToggleButton* TabBar::tab(int index) const { return index >= 0 && index < numTabs() ? group_->buttons()[index].get() : nullptr; }

// Takes effect with the next `setTabs`; tabs already made keep their style name.
void TabBar::setTabStyleName(std::string name) { tabStyleName_ = std::move(name); }

void TabBar::setEnabled(bool enabled)
{
    Control::setEnabled(enabled);
    for (const auto& tab : group_->buttons())
        tab->setEnabled(enabled);
}

void TabBar::onGroupChange(Event& event) { dispatchWith("change", event.data); }

void TabBar::layout()
{
    const auto tabs = group_->buttons();
    // At least 1, or an empty bar would divide by zero below.
    const double count = std::max<double>(1, static_cast<double>(tabs.size()));
    Point largest;
    for (const auto& tab : tabs) {
        // Back to natural size first, or the width given by the last pass would be measured.
        tab->resize(kNatural, kNatural);
        largest = {std::max(largest.x, tab->layoutWidth()), std::max(largest.y, tab->layoutHeight())};
    }
    const Point size = sizeFor(largest.x * count, largest.y);

    // Edges on whole pixels, so that neighbouring tabs meet without a seam.
    const double step = size.x / count;
    for (std::size_t i = 0; i < tabs.size(); ++i) {
        // Three tabs in 100 pixels have edges at 0, 33, 67 and 100, so widths of 33, 34 and 33.
        const double start = std::round(step * static_cast<double>(i));
        const double length = std::max(0.0, std::round(step * static_cast<double>(i + 1)) - start);
        tabs[i]->resize(length, size.y);
        tabs[i]->setX(start);
    }
    setActualSize(size.x, size.y);
}

// ---------------------------------------------------------------- ButtonGroup

void ButtonGroup::made()
{
    LayoutGroup::made();
    Layout layout = Layout::vertical();
    layout.stretch = true;
    setLayout(layout);
}

void ButtonGroup::setButtons(std::vector<Item> items)
{
    items_ = std::move(items);
    build();
}

void ButtonGroup::setVertical(bool vertical)
{
    // Changes a copy of the current layout, so gap and stretch stay as they were.
    Layout layout = groupLayout();
    layout.kind = vertical ? Layout::Kind::Vertical : Layout::Kind::Horizontal;
    setLayout(layout);
}

void ButtonGroup::setGap(double gap)
{
    Layout layout = groupLayout();
    layout.gap = gap;
    setLayout(layout);
}

void ButtonGroup::setButtonStyleName(std::string name)
{
    // A rebuild replaces every button, so an unchanged name skips it.
    if (name == buttonStyleName_)
        return;
    buttonStyleName_ = std::move(name);
    build();
}

Button* ButtonGroup::button(int index) const { return index >= 0 && index < numButtons() ? buttons_[index].get() : nullptr; }

void ButtonGroup::build()
{
    // The list is emptied before the old buttons go, so `button` can't hand one out while they are
    // being removed.
    const auto old = std::exchange(buttons_, {});
    for (const auto& button : old)
        button->removeFromParent(true);
    for (const Item& item : items_) {
        auto button = make<Button>(item.label);
        button->addStyleName(buttonStyleName_);
        // The listener holds its own copy of the callback and doesn't depend on `items_`.
        if (item.triggered)
            button->on("triggered", this, [call = item.triggered](Event&) { call(); });
        buttons_.push_back(add(button));
    }
}

} // namespace rt
