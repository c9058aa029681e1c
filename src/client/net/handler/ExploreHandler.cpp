#include "client/net/handler/ExploreHandler.h"

#include "client/net/Protocol.h"

namespace game {

ExploreHandler::ExploreHandler() { ignore({Protocol::S_EXPLOREINFO, Protocol::S_EXPLORE_FLOATNOTICE}); }

} // namespace game
