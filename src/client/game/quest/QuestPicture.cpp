/*
 * Lays a main quest's icon over a frame, which differs for quests of the building type. The frame
 * has to be added first, since later children are drawn over earlier ones.
 */
#include "client/game/quest/QuestPicture.h"

#include "client/Manager/QuestManager.h"
#include "client/game/datas/UIType.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"

namespace game {

void QuestPicture::made()
{
    Container::made();
    const bool isBuilding = RQuest::get(questId_).type() == UIType::MAIN_QUEST_BUILD;
    MapUIUtils::createImage(isBuilding ? "bdiconbg" : "100-100-0", this);
    QuestManager::setQuestIcon(*addNew<ImageLoader>(), questId_);
}

} // namespace game
