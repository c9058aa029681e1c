#include "client/Manager/QuestManager.h"

#include "client/App.h"

namespace game {

void QuestManager::reset()
{
    open_.clear();
    rewardWaits_.clear();
    recommendQuest_ = {};
    for (const Value& row : App::database["quest"]["records"].items())
        if (const int type = row["type"].toInt(); type >= 1 && type <= 7)
            open_[row["id"].toInt()] = row;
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
