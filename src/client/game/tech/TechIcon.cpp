#include "client/game/tech/TechIcon.h"

#include "client/utils/Utils.h"

namespace game {

std::string TechIcon::getTechIconPath(int index) { return "assets/images/techIcon/" + Utils::addZero(index) + ".png"; }

} // namespace game
