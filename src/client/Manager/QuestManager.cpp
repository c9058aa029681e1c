#include "client/Manager/QuestManager.h"

#include "client/vo/record/Records.h"

namespace game {

void QuestManager::reset()
{
    open_.clear();
    rewardWaits_.clear();
    recommendQuest_ = {};
    for (int i = 0, quests = RQuest::recordsLength(); i < quests; ++i) {
        const RQuest& quest = RQuest::getAt(i);
        if (quest.type() >= 1 && quest.type() <= 7)
            open_[quest.id()] = quest.getData();
    }
}

void QuestManager::updateQuestByID(std::int32_t id, std::int32_t state)
{
    const auto found = open_.find(id);
    if (found == open_.end() || (state != 0 && state != 1))
        return;
    if (state == 0) {
        found->second.set("state", 0);
        rewardWaits_.push_back(found->second);
    }
    open_.erase(found);
}

void QuestManager::updateRecommendQuest()
{
    // With none left the last recommendation stays.
    double first = 0;
    bool any = false;
    for (const auto& [id, row] : open_) {
        const double place = row["popindex"].toNumber();
        if (any && place >= first)
            continue;
        any = true;
        first = place;
        recommendQuest_ = row;
    }
}

} // namespace game
