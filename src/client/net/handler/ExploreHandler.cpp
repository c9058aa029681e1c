#include "client/net/handler/ExploreHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

ExploreHandler::ExploreHandler()
{
    for (const int head : {Protocol::S_EXPLOREINFO, Protocol::S_EXPLORE_FLOATNOTICE})
        ProcessMessage::register_(head, [](const Value&) {});
}

} // namespace game
