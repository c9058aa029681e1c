/*
 * Makes the rows that reward and ranking screens share. createRank() builds the plain row of a
 * place, with a medal or a number, and createHistory() puts a button on top of it when the manager
 * knows rewards for that place. createRanksp() is a reward row with a fixed background and sign.
 */
#include "client/game/activity/core/ActivityRows.h"

#include "client/Manager/ActivityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/activity/core/EventRewardRow.h"
#include "client/game/activity/core/personal/PeRankRewardsPop.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kMedal = 80, kRowHeight = 110, kTextX = 120;
constexpr int kMedals = 3;

Ref<DisplayObject> createPlace(int rank)
{
    // Places 1 to 3 get a medal picture, and from 4 on the number itself is written, centred in
    // the same 80 wide column, so the names beside it line up in both cases.
    if (rank > kMedals)
        return DisplayUtil::createLabel(std::to_string(rank), {.x = 20,
                                                               .y = 36,
                                                               .size = type::LARGE,
                                                               .color = ink::HEADING,
                                                               .bold = true,
                                                               .align = Align::Center,
                                                               .width = kMedal});
    const auto medal = make<ImageLoader>();
    medal->resize(kMedal, kMedal);
    medal->setSource(ActivityManager::getRankIconPath(rank));
    // Centres the medal in the row: (110 - 80) / 2 = 15 from the top.
    medal->moveTo(20, (kRowHeight - kMedal) / 2);
    return medal;
}

} // namespace

Ref<Container> createRanksp(const EventReward& reward) { return make<EventRewardRow>(reward, "bg2", "X"); }

Ref<Container> createRank(const RankRow& row)
{
    const auto view = make<Container>();
    MapUIUtils::createImage("bg3", view, AtlasNames::ACTIVITY);
    view->add(createPlace(row.rank));
    view->add(DisplayUtil::createLabel(
        row.title(),
        {.x = kTextX, .y = 24, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = 340}));
    view->add(DisplayUtil::createLabel(row.allianceName, {.x = kTextX, .y = 60, .shrinks = true, .width = 340}));
    return view;
}

// Extends the row of createRank() instead of building its own, so a change there shows in the
// history too.
Ref<Container> createHistory(int id, const RankRow& row)
{
    const auto view = createRank(row);
    // Without rewards for this place the pop-up would have nothing to list, so the row stays
    // without a button.
    if (!SceneManager::getInstance().activityManager->getObjByRank(id, row.rank))
        return view;
    // The listener holds copies of id and row, since it runs long after this function has returned
    // and the caller's row may be gone by then.
    DisplayUtil::createBtn1($("view"), view,
                            {view.get(), [id, row](Event&) { PopUpManager::addPopUp(make<PeRankRewardsPop>(id, row)); }},
                            {.x = 480, .y = (kRowHeight - 56) / 2, .width = 140, .height = 56});
    return view;
}

} // namespace game
