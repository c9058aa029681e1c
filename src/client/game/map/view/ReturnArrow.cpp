#include "client/game/map/view/ReturnArrow.h"

namespace game {

ReturnArrow& ReturnArrow::getInstance()
{
    static auto* const instance = new Ref<ReturnArrow>(make<ReturnArrow>());
    return **instance;
}

} // namespace game
