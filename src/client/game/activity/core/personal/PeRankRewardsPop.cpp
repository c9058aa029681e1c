/*
 * Shows the rewards of a personal event's ranking, grouped under a header for each rank. With a
 * RankRow it congratulates that player and shows just his tier; without one it shows them all
 * under a general text. groups() makes the light items of rank and place, and the row handler
 * turns them into rewards when a row is built.
 */
#include "client/game/activity/core/personal/PeRankRewardsPop.h"

#include "client/Manager/ActivityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/activity/core/EventRewardRow.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/GroupedList.h"

namespace game {
namespace {

constexpr double kWidth = 550, kListWidth = 534, kTextWidth = 455, kGap = 12;

ActivityManager& manager() { return *SceneManager::getInstance().activityManager; }

Ref<DisplayObject> createHeader(const Value& group)
{
    return DisplayUtil::createLabel(group["header"].toText(), {.size = 20, .color = ink::HEADING, .bold = true});
}

} // namespace

PeRankRewardsPop::PeRankRewardsPop(int id, std::optional<RankRow> rank) : BasePop(608), _id(id), _rank(std::move(rank)) {}

void PeRankRewardsPop::initUI()
{
    setTitle($("奖品"));
    const auto text = add(createText());
    // The text wraps, so its height is known only once it is made. With the text at y 80 and 50
    // high, the list starts at 80 + 50 + 12 = 142 and takes what is left down to contentBottom().
    const double listY = text->y() + text->layoutHeight() + kGap;
    const auto list = addNew<GroupedList>();
    list->moveTo((kWidth - kListWidth) / 2, listY);
    list->resize(kListWidth, contentBottom() - listY);
    list->setSelectable(false);
    list->setRowStyleName(Component::NO_EX_GROUPEDLIST_ITEMRENDERER);
    list->setHeaderContent(&createHeader);
    // Looks the reward up by the event's id, captured by value, and by the item's rank from 1 and
    // place from 0.
    list->setRowContent([id = _id](const Value& item) -> Ref<DisplayObject> {
        const RankReward* tier = manager().getObjByRank(id, item["rank"].toInt());
        return make<EventRewardRow>(tier->rewards[static_cast<std::size_t>(item["place"].toInt())], "bg1", "X", 24, 260);
    });
    list->setGroups(groups());
}

Ref<Label> PeRankRewardsPop::createText() const
{
    const std::string text = _rank ? $("congratulations!") + "\n[" + _rank->allianceName + "] " + _rank->name
                                   : $("本次活动中获得点数最高的玩家将得到以下海量奖品。不停的得分，攀升排行榜，取得胜利！");
    return DisplayUtil::createLabel(
        text,
        {.x = (kWidth - kTextWidth) / 2, .y = topHeight + kGap, .align = Align::Center, .wordWrap = true, .width = kTextWidth});
}

// Three tiers and no RankRow give the groups 1, 2 and 3. With a RankRow there is one group, or
// none if his rank wins nothing; that test must stay ahead of groupOf(), which dereferences the
// tier it looks up.
Value PeRankRewardsPop::groups() const
{
    Value groups = Value::list();
    if (!_rank) {
        const int tiers = static_cast<int>(manager().gerRankRewardsById(_id).size());
        for (int rank = 1; rank <= tiers; ++rank)
            groups.push(groupOf(rank));
    } else if (manager().getObjByRank(_id, _rank->rank))
        groups.push(groupOf(_rank->rank));
    return groups;
}

// The rank has to be one that getObjByRank() knows. The children carry numbers only, so the
// rewards themselves stay with the manager.
Value PeRankRewardsPop::groupOf(int rank) const
{
    Value items = Value::list();
    for (std::size_t place = 0; place < manager().getObjByRank(_id, rank)->rewards.size(); ++place)
        items.push(Value::object({{"rank", rank}, {"place", place}}));
    return Value::object({{"header", $("NO.") + std::to_string(rank)}, {"children", items}});
}

} // namespace game
