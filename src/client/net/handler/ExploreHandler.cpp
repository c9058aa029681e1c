#include "client/net/handler/ExploreHandler.h"

#include "client/Manager/ExploreManager.h"
#include "client/net/Protocol.h"

namespace game {

ExploreHandler::ExploreHandler()
{
    ignore({Protocol::S_EXPLORE_FLOATNOTICE});
    listen(Protocol::S_EXPLOREINFO, &ExploreHandler::receiveExploreInfo);
}

/// The mark of a slot shows while it is free.
void ExploreHandler::receiveExploreInfo(const Value& message)
{
    const Value& data = message["data"];
    ExploreManager& manager = *_sceneManager.exploreManager;
    if (const Value& training = data["disInfo"]; !training.isNull())
        manager.showOrHideExploreBtn(training["id"].toInt(), false);
    manager.showOrHideExploreBtn(data["id"].toInt(), true);
}

} // namespace game
