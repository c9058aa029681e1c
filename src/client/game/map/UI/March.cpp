#include "client/game/map/UI/March.h"

#include "client/queue/QueueData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(March)

std::map<std::string, Ref<QueueData>> March::armyDic;

March::March() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("March")); }

} // namespace game
