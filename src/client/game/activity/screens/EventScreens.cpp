/*
 * Shows one event on two tabs, its details and its history, inside a shared scroll area.
 * applyProperties() has to deliver the event before assetsLoaded() builds both views; from then on
 * updateView() just swaps which of them is in the area. The personal and alliance screens differ
 * in their title and in the view that createDetail() returns.
 */
#include "client/game/activity/screens/EventScreens.h"

#include "client/baseUI/ScreenTabs.h"
#include "client/game/activity/core/ActivityHistory.h"
#include "client/game/activity/core/alliance/AlActivityDetail.h"
#include "client/game/activity/core/personal/PeActivityDetail.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(PersonalActivityScreen, "personalActivityScreen")
SCREEN(AllianceActivityScreen, "allianceActivityScreen")

void EventScreen::applyProperties(const Value& properties) { data = properties["data"].native<ActivityData>(); }

void EventScreen::assetsLoaded()
{
    // Without an event nothing is built, and area_ stays null, which updateView() and onDispose()
    // allow for.
    if (!data)
        return;
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    addNew<ScreenTabs>(std::vector{$("活动"), $("历史记录")}, [this](int index) {
        tab_ = index;
        updateView();
    });
    const double height = h() - ScreenTabs::HEIGHT;
    area_ = addNew<ScrollContainer>();
    area_->setY(ScreenTabs::HEIGHT);
    area_->resize(640, height);
    detail_ = createDetail();
    history_ = make<ActivityHistory>(data, height);
    updateView();
}

void EventScreen::updateView()
{
    if (!area_)
        return;
    // The view is taken out but lives on through detail_ or history_, so it can be put back
    // without being built again.
    area_->removeChildren();
    area_->setScrollPosition({0, 0});
    // Only the details scroll in this area. The history was given the area's height when it was
    // made.
    area_->setScrollPolicy(ScrollPolicy::Off, tab_ == BAR_INFO ? ScrollPolicy::Auto : ScrollPolicy::Off);
    area_->add(tab_ == BAR_INFO ? detail_ : history_);
}

/// The hidden tab goes, too.
void EventScreen::onDispose()
{
    // At most one of the views is a child of area_, so the other has to be disposed of here. Both
    // are null if there was no event.
    for (const auto& view : {detail_, history_})
        if (view)
            view->dispose();
    BaseScreen::onDispose();
}

PersonalActivityScreen::PersonalActivityScreen() : EventScreen(AssetsTagInXml::ACTIVITY) { setTitle($("个人活动")); }

Ref<LayoutGroup> PersonalActivityScreen::createDetail() const { return make<PeActivityDetail>(data); }

AllianceActivityScreen::AllianceActivityScreen() : EventScreen(AssetsTagInXml::ACTIVITY) { setTitle($("联盟活动")); }

Ref<LayoutGroup> AllianceActivityScreen::createDetail() const { return make<AlActivityDetail>(data); }

} // namespace game
