/*
 * Keeps one constant table of the timed quest kinds and finds a row in it by the screens' number
 * or by the server's. The pointers handed out lead into that table, so they stay valid for the
 * whole run and must not be deleted.
 */
#include "client/game/quest/QuestKind.h"

#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/queue/QueueType.h"

namespace game {
namespace {

constexpr QuestKind kKinds[] = {
    {UIType::DAILY_QUEST, "Daily Quest", "playerDailyDuest", "daily", QueueType::QUEST_DAILY, ItemEffectType::DAILY_QUEST_REFRESH,
     1},
    {UIType::ALLIANCE_QUEST, "Alliance Quest", "legionDailyDuest", "legion", QueueType::QUEST_ALLIANCE,
     ItemEffectType::ALLIANCE_QUEST_REFRESH, 2},
    {UIType::VIP_QUEST, "VIP Quest", "vipDailyDuest", "vip", QueueType::QUEST_VIP, ItemEffectType::VIP_QUEST_REFRESH, 3},
};

} // namespace

const QuestKind* QuestKind::of(int kind)
{
    for (const QuestKind& each : kKinds)
        if (each.kind == kind)
            return &each;
    return nullptr;
}

// Compares with `kind - 1`, so a server's 1 stands for the row whose `kind` is 2.
const QuestKind* QuestKind::ofServer(int serverType)
{
    for (const QuestKind& each : kKinds)
        if (each.serverType() == serverType)
            return &each;
    return nullptr;
}

} // namespace game
