#include "client/baseUI/Loading.h"

namespace game {

void Loading::show() {}
void Loading::hide() {}
bool Loading::isShown() { return false; }

} // namespace game
