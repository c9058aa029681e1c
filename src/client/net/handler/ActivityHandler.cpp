/*
 * Hands the list from an activity message to the activity manager; a message whose list is missing
 * or no list leaves the manager untouched.
 */
#include "client/net/handler/ActivityHandler.h"

#include "client/Manager/ActivityManager.h"
#include "client/core/SceneManager.h"
#include "protocol/Events.h"

namespace game {

ActivityHandler::ActivityHandler() { listen(Protocol::S_ACTIVITY_LIST, &ActivityHandler::activityList); }

void ActivityHandler::activityList(const Value& message)
{
    if (const Value& list = message["data"]["list"]; list.isList())
        _sceneManager.activityManager->initActivityData(list);
}

} // namespace game
