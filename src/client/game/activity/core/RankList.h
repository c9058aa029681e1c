/*
 * Builds the list that shows ranking periods, with the look of a row left to the caller. Each
 * row's Value is wrapped in a RankRow before createRow sees it.
 */
#pragma once

#include <functional>

#include "client/Using.h"
#include "client/game/activity/ActivityRewards.h"
#include "client/themes/Component.h"
#include "runtime/controls/GroupedList.h"

namespace game {

/// The places of one or more periods, `groups` from `RankRow::groups`.
inline Ref<GroupedList> createRankList(double height, const Value& groups,
                                       std::function<Ref<Container>(const RankRow&)> createRow)
{
    const auto list = make<GroupedList>();
    list->resize(640, height);
    list->setSelectable(false);
    list->setRowStyleName(Component::NO_EX_GROUPEDLIST_ITEMRENDERER);
    // The callback is moved into the list's handler, because rows can be made after this function
    // has returned.
    list->setRowContent([createRow = std::move(createRow)](const Value& row) { return createRow(RankRow(row)); });
    list->setGroups(groups);
    return list;
}

} // namespace game
