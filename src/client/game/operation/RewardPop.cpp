/*
 * Lays out two windows that only show rewards: one for a single milestone, one with every VIP
 * level. Both use the same band and item cells, and neither sends anything to the server.
 */
#include "client/game/operation/RewardPop.h"

#include <algorithm>

#include "client/Manager/RoleManager.h"
#include "client/baseUI/Icon.h"
#include "client/game/operation/core/RewardCells.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr double kWidth = 550, kBandWidth = 510, kCellsHeight = 340, kTextWidth = 358;

} // namespace

void RewardPop::initUI()
{
    setTitle($("活动奖励"));
    const auto icon = make<Icon>();
    icon->setSource(RoleManager::getOperationIcon(kind_));
    icon->setParent(this, 30, topHeight);
    add(DisplayUtil::createLabel($("活动描述"), {.x = 145, .y = topHeight + 36, .wordWrap = true, .width = kTextWidth}));
    // Band and cells are centred apart: the band starts at (550 - 510) / 2 = 20, the cells at (550
    // - 480) / 2 = 35.
    const auto band = add(createRewardBand($("奖励"), kBandWidth));
    band->moveTo((kWidth - kBandWidth) / 2, topHeight + 106);
    const auto area = addNew<ScrollContainer>();
    area->moveTo((kWidth - RewardCells::WIDTH) / 2, topHeight + 158);
    // Two full rows of 160 fit into 340, so the area has to scroll from the seventh item on.
    area->resize(RewardCells::WIDTH, kCellsHeight);
    area->addNew<RewardCells>(entry_["item"]);
}

void VipRewardPop::initUI()
{
    setTitle($("VIP奖励"));
    auto& levels = Value(data_["list"]).mutableItems();
    // The levels are compared as numbers, so 10 comes after 9. Entries of the same level keep
    // their order.
    std::stable_sort(levels.begin(), levels.end(),
                     [](const Value& a, const Value& b) { return a["lv"].toNumber() < b["lv"].toNumber(); });
    // The list makes the views of the levels in sight only.
    const auto list = addNew<List>();
    list->moveTo((kWidth - kBandWidth) / 2, topHeight - 5);
    list->resize(kBandWidth, 680);
    list->setSelectable(false);
    // Builds one level from its entry alone. The height differs from row to row: three items take
    // one line of cells, four take two.
    list->setRowContent([](const Value& level) {
        const auto group = DisplayUtil::createVerticalLayoutGroup(10);
        group->add(createRewardBand($("VIP") + level["lv"].toText() + " " + $("奖励"), kBandWidth));
        group->addNew<RewardCells>(level["item"]);
        return group;
    });
    list->setDataProvider(data_["list"]);
}

} // namespace game
