/*
 * Asks the server for an event's past rankings and shows them once, below a line of text.
 * initialize() listens and sends the request; showHistory() takes the reply, groups its periods
 * and hands the list a function that makes each row.
 */
#include "client/game/activity/core/ActivityHistory.h"

#include "client/Manager/ActivityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/activity/core/ActivityRows.h"
#include "client/game/activity/core/RankList.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Events.h"

namespace game {
namespace {

constexpr double kWidth = 640, kTextWidth = 458, kGap = 12;

} // namespace

void ActivityHistory::initialize()
{
    LayoutGroup::initialize();
    resize(kWidth, height_);
    // Listening starts before the request goes out, so the reply can't be missed.
    Conn::onReply(Protocol::S_ACTIVITY_HISTORY, this, &ActivityHistory::showHistory);
    SendMessage::sendActivityHistory(data_->id);
}

void ActivityHistory::showHistory(const Value& periods)
{
    // One reply is enough; a further one would add a second label and list on top of the first.
    Conn::offReply(Protocol::S_ACTIVITY_HISTORY, this, &ActivityHistory::showHistory);
    const Value groups = RankRow::groups(periods);
    const auto label = add(DisplayUtil::createLabel(
        $(groups.empty() ? "暂无历史记录！" : "congratulations!"),
        {.x = (kWidth - kTextWidth) / 2, .y = kGap, .align = Align::Center, .wordWrap = true, .width = kTextWidth}));
    // The text may wrap, so the list starts below its measured height plus a gap above and below,
    // and gets what is left of height_.
    const double top = label->layoutHeight() + 2 * kGap;
    const auto list =
        createRankList(height_ - top, groups, [id = data_->id](const RankRow& row) { return createHistory(id, row); });
    list->setY(top);
    add(list);
}

} // namespace game
