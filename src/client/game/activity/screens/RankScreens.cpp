/*
 * Two plain screens, one with an event's ranking by period and one with the alliance members who
 * take part. Both build their lists once from the data they were opened with, and neither
 * refreshes it here.
 */
#include "client/game/activity/screens/RankScreens.h"

#include "client/Manager/ActivityManager.h"
#include "client/game/activity/core/ActivityRows.h"
#include "client/game/activity/core/RankList.h"
#include "client/game/activity/core/alliance/JoinAccssory.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(ActivityRankScreen, "activityRankScreen")
SCREEN(AllianceJoinScreen, "allianceJoinScreen")

namespace {

constexpr double kWidth = 640, kTextWidth = 458, kGap = 12;

} // namespace

ActivityRankScreen::ActivityRankScreen() : BaseScreen(AssetsTagInXml::ACTIVITY) {}

void ActivityRankScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const Value groups = RankRow::groups(data["currRank"]);
    add(createRankList(h(), groups, &createRank));
    // The note is always made, but it shows only if there are no groups.
    add(DisplayUtil::createEmptyNote($("暂无排行"), 100))->setVisible(groups.empty());
}

AllianceJoinScreen::AllianceJoinScreen() : BaseScreen(AssetsTagInXml::ACTIVITY) { setTitle($("活动")); }

void AllianceJoinScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto text = add(DisplayUtil::createLabel(
        $("congratulations!"),
        {.x = (kWidth - kTextWidth) / 2, .y = kGap, .align = Align::Center, .wordWrap = true, .width = kTextWidth}));
    // The list starts below the wrapped text, with a gap above and below it, and fills the rest of
    // the screen.
    const double top = text->layoutHeight() + 2 * kGap;
    const auto list = addNew<List>();
    list->setY(top);
    list->resize(kWidth, h() - top);
    list->setSelectable(false);
    list->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    // `true` asks for the Manage button, which JoinAccssory still leaves out on the player's own
    // row.
    list->setRowContent([](const Value& member) { return make<JoinAccssory>(member, true); });
    // Here data is itself the list of members, already sorted by the caller, while the ranking
    // screen expects an object with "currRank".
    list->setDataProvider(data);
}

} // namespace game
