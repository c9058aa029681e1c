#include "client/baseUI/Loading.h"

namespace game {

void Loading::show() {}
void Loading::hide() {}

} // namespace game
