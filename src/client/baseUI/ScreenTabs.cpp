/*
 * Puts a tab bar between two decorative strips and lays a number badge over the corner of each
 * tab. When the tab bar reports a change, the callback gets the new index; a selection made
 * through setSelectedIndex is quiet and doesn't reach it. Badges and labels share their indices.
 * The tab bar and badges come into being in made, so selecting has to wait for it.
 */
#include "client/baseUI/ScreenTabs.h"

#include <utility>

#include "client/baseUI/NotifierNum.h"
#include "client/themes/Component.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/TabBar.h"

namespace game {
namespace {

// The tabs get 76 - 2 * 8 = 60, which puts the lower strip at y 68.
constexpr double kStrip = 8, kTabs = ScreenTabs::HEIGHT - 2 * kStrip;

} // namespace

ScreenTabs::ScreenTabs(std::vector<std::string> labels, std::function<void(int index)> choose)
    : labels_(std::move(labels)), choose_(std::move(choose))
{
}

void ScreenTabs::made()
{
    Container::made();
    std::vector<Tab> tabs;
    for (const std::string& label : labels_)
        tabs.push_back({label, {}});
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::BIG_TAB_ABR);
    tabs_->setTabs(std::move(tabs));
    tabs_->resize(640, kTabs);
    tabs_->setY(kStrip);
    tabs_->on("change", this, [this](Event&) { choose_(selectedIndex()); });
    const auto strip = [this](const char* name, double y) {
        const auto image = MapUIUtils::createImage(name, this);
        image->setTouchable(false);
        image->setY(y);
    };
    strip("tiao1", 0);
    strip("tiao2", kStrip + kTabs);
    const double width = 640.0 / static_cast<double>(labels_.size());
    // Added last, so that the badges lie above tabs and strips. With four labels a tab is 160
    // wide, and a badge of 30 on the first goes to 160 - 30 - 2 = 128.
    for (std::size_t i = 0; i < labels_.size(); ++i) {
        badges_.push_back(addNew<NotifierNum>());
        badges_[i]->moveTo(width * static_cast<double>(i + 1) - badges_[i]->width() - 2, 2);
    }
}

int ScreenTabs::selectedIndex() const { return tabs_->selectedIndex(); }

void ScreenTabs::setBadge(int index, int num)
{
    // An index without a badge is ignored.
    if (index >= 0 && index < std::ssize(badges_))
        badges_[static_cast<std::size_t>(index)]->setNum(num);
}

void ScreenTabs::setSelectedIndex(int index) { tabs_->setSelectedIndexQuietly(index); }

} // namespace game
