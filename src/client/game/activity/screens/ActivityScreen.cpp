/*
 * Lists the events and opens the one that is chosen. The screen keeps no events of its own: it
 * labels and sorts those in ActivityManager, so other users of that list see the changes as well.
 * updateView() rebuilds the rows, while the manager's time updates only renew the text of rows
 * that exist. Choosing a row leads to the personal or the alliance screen, with the event as its
 * data.
 */
#include "client/game/activity/screens/ActivityScreen.h"

#include <algorithm>
#include <tuple>

#include "client/Manager/ActivityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/activity/core/ActivityAccessory.h"
#include "client/game/ad/AdContainer.h"
#include "client/game/datas/UIType.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(ActivityScreen, "activityScreen")

class AllianceActivityScreen;
class PersonalActivityScreen;

namespace {

constexpr double kWidth = 640, kTextWidth = 580, kGap = 14, kRowWidth = 622, kRowHeight = 106;

// Writes into the shared event, not into a copy. An event of another type keeps the label and icon
// it had.
void describe(ActivityData& event)
{
    if (event.type == UIType::PERSONAL_ACTIVITY) {
        event.label = $(event.difficult == GloablActivity::HELL_DIFFICULT ? "地狱火个人活动" : "个人活动");
        event.icon = "peicon";
    } else if (event.type == UIType::ALLIANCE_ACTIVITY) {
        event.label = $("联盟活动");
        event.icon = "alicon";
    }
}

} // namespace

ActivityScreen::ActivityScreen() : BaseScreen(AssetsTagInXml::ACTIVITY) {}

void ActivityScreen::assetsLoaded()
{
    AdContainer::addTo(*this);
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto text = add(DisplayUtil::createLabel(
        $("参与活动，赢取免费物品。在活动中胜出，赢取巨奖。"),
        {.x = (kWidth - kTextWidth) / 2, .y = kGap, .align = Align::Center, .wordWrap = true, .width = kTextWidth}));
    // One gap above the text and one below: a text 40 high puts the list at 40 + 2 * 14 = 68.
    const double top = text->layoutHeight() + 2 * kGap;
    list_ = addNew<List>();
    list_->moveTo((kWidth - kRowWidth) / 2, top);
    list_->resize(kRowWidth, h() - top);
    list_->setRowHeight(kRowHeight);
    list_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    list_->setRowContent([](const Value& row) { return make<ActivityAccessory>(row.native<ActivityData>()); });
    list_->on("change", this, &ActivityScreen::openEvent);
    // Comes after list_ is made, as both showTimes() and updateView() use it without a test.
    _sceneManager.activityManager->on(ActivityManager::ACTIVITY_TIME_UPDATE, this, &ActivityScreen::showTimes);
    updateView();
}

void ActivityScreen::updateView()
{
    setTitle($("活动"));
    auto& events = _sceneManager.activityManager->activitys;
    // Labels and order are settled before the rows are made, since the rows take the events in the
    // order of the manager's list.
    for (const auto& event : events)
        describe(*event);
    sortProducts();
    Value rows = Value::list();
    // The row is the event itself, which is how showTimes() finds its content and openEvent() gets
    // the event back.
    for (const auto& event : events)
        rows.push(event);
    list_->setDataProvider(rows);
}

// Reorders the manager's own list and then tells its listeners, on every updateView() and even if
// nothing moved. A listener that calls updateView() in turn would end up here again without end.
void ActivityScreen::sortProducts()
{
    auto& events = _sceneManager.activityManager->activitys;
    std::stable_sort(events.begin(), events.end(), [](const auto& a, const auto& b) {
        // The greater type comes first, and within a type the greater difficulty. As (type,
        // difficult), the events (1, 3), (2, 1), (2, 3) become (2, 3), (2, 1), (1, 3); equal ones
        // keep their order.
        return std::tuple(a->type, a->difficult) > std::tuple(b->type, b->difficult);
    });
    _sceneManager.activityManager->dispatchWith(ActivityManager::ACTIVITY_LIST_CHANGE);
}

void ActivityScreen::showTimes()
{
    // An event without row content at the moment is passed over.
    for (const auto& event : _sceneManager.activityManager->activitys)
        if (auto* row = static_cast<ActivityAccessory*>(list_->contentOf(event)))
            row->setTimeText(event->remainTime);
}

void ActivityScreen::openEvent()
{
    // Held in a local, because the selection is cleared below while the event is still needed.
    const Value selected = list_->selectedItem();
    const auto* event = selected.native<ActivityData>();
    if (!event)
        return;
    // With the selection cleared, choosing the same row again counts as a change. Should clearing
    // it report a change as well, the test above ends that call.
    list_->setSelectedIndex(-1);
    const bool forAlliances = event->type == UIType::ALLIANCE_ACTIVITY;
    // Only alliance events need an alliance. This comes after the selection is cleared, so the row
    // can be tried again once the player has joined one.
    if (forAlliances && RoleData::allianceId.empty())
        return Alerts::tell($("你还没有加入联盟!"));
    _sceneManager.activityManager->openScreen(forAlliances ? screen<AllianceActivityScreen>() : screen<PersonalActivityScreen>(),
                                              {{"complete", screen<ActivityScreen>()}}, Value::object({{"data", selected}}));
}

} // namespace game
