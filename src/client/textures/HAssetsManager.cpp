#include "client/textures/HAssetsManager.h"

namespace game {

void HAssetsManager::clearTempAtlas(int) {}

} // namespace game
