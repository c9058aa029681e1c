/*
 * Lists what the places in an alliance event's ranking win, one row for each reward. initUI()
 * flattens the tiers into small items of rank and place, and createRow() uses them to look the
 * reward up again when the list asks for a row. The two must therefore agree on how ranks and
 * places are counted.
 */
#include "client/game/activity/core/alliance/AlRankRewardsPop.h"

#include "client/Manager/ActivityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/activity/core/EventRewardRow.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kWidth = 550, kListWidth = 534, kListHeight = 645, kRankWidth = 100;

ActivityManager& manager() { return *SceneManager::getInstance().activityManager; }

// The rank counts from 1 and is what getObjByRank() takes, while the place is an index from 0 into
// that tier's rewards.
Ref<DisplayObject> createRow(int id, const Value& item)
{
    const int rank = item["rank"].toInt();
    const RankReward* tier = manager().getObjByRank(id, rank);
    const auto row = make<EventRewardRow>(tier->rewards[static_cast<std::size_t>(item["place"].toInt())], "bg1", "x", 20, 220);
    // The label starts at 534 - 100 - 20 = 414 and is 100 wide, so its right-aligned text ends 20
    // short of the list's edge.
    row->add(DisplayUtil::createLabel($("NO.") + std::to_string(rank), {.x = kListWidth - kRankWidth - 20,
                                                                        .y = 8,
                                                                        .size = type::SMALL,
                                                                        .color = 0xE8873A,
                                                                        .bold = true,
                                                                        .align = Align::Right,
                                                                        .width = kRankWidth}));
    return row;
}

} // namespace

void AlRankRewardsPop::initUI()
{
    setTitle($("奖品"));
    Value items = Value::list();
    const auto& tiers = manager().gerRankRewardsById(_id);
    // Two tiers with two rewards and one give the items (1, 0), (1, 1) and (2, 0), so a rank
    // appears as often as it has rewards. A tier without rewards leaves no row.
    for (std::size_t tier = 0; tier < tiers.size(); ++tier)
        for (std::size_t place = 0; place < tiers[tier].rewards.size(); ++place)
            items.push(Value::object({{"rank", tier + 1}, {"place", place}}));
    const auto list = addNew<List>();
    list->moveTo((kWidth - kListWidth) / 2, topHeight - 5);
    list->resize(kListWidth, kListHeight);
    list->setSelectable(false);
    list->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    // The id is captured by value, so making a row doesn't need the pop-up itself.
    list->setRowContent([id = _id](const Value& item) { return createRow(id, item); });
    list->setDataProvider(items);
}

} // namespace game
