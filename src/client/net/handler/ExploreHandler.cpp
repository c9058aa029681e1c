/*
 * Follows hero training: scene ratings, the end of a training and the marks on the slots go to
 * ExploreManager, and experience or a finished training is announced. Both announcements share one
 * helper and the icon of the same item.
 */
#include "client/net/handler/ExploreHandler.h"

#include "client/Manager/ExploreManager.h"
#include "client/Manager/ItemManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/vo/record/Records.h"
#include "protocol/Heroes.h"

namespace game {

constexpr int kExperienceGained = 30, kTrainingOver = 31; // rows of `floatNotice`

ExploreHandler::ExploreHandler()
{
    listen(Protocol::S_EXPLORE_FLOATNOTICE, &ExploreHandler::noticeHandler);
    listen(Protocol::S_EXPLOREINFO, &ExploreHandler::receiveExploreInfo);
}

static void announce(int notice, const Value& argument)
{
    const int icon = RItem::get(ExploreManager::SPEED_ITEM_ID).icon();
    FloatNotice::show(FloatNoticeData::ofRow(notice, ItemManager::getItemIconPath(icon), {argument}));
}

/// The mark of a slot shows while it is free.
void ExploreHandler::receiveExploreInfo(const Value& message)
{
    const Value& data = message["data"];
    ExploreManager& manager = *_sceneManager.exploreManager;
    if (const Value& scenes = data["sceneList"]; scenes.isList()) {
        // Starts from an empty map, so a new scene list replaces the former ratings instead of
        // merging with them.
        auto& ratings = manager.sceneListPercent.emplace();
        for (const Value& scene : scenes.items())
            ratings[scene["id"].toInt()] = scene["highDisc"].toNumber();
    }
    // The heroes are refreshed before the player is told that the training is over.
    if (data["over"].toFlag()) {
        manager.refreshHero();
        announce(kTrainingOver, {});
    }
    if (const Value& training = data["disInfo"]; !training.isNull())
        manager.showOrHideExploreBtn(training["id"].toInt(), false);
    // Comes after the hiding above, so if both ids name the same slot, the last call for it is the
    // one that shows the mark.
    manager.showOrHideExploreBtn(data["id"].toInt(), true);
}

void ExploreHandler::noticeHandler(const Value& message) { announce(kExperienceGained, message["data"]["exp"]); }

} // namespace game
