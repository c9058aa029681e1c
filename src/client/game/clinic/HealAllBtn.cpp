/*
 * Shows a duration on a green price button; made() prints the starting number as it is, while
 * setNum() formats its seconds as a time.
 */
#include "client/game/clinic/HealAllBtn.h"

#include "client/utils/Utils.h"

namespace game {

HealAllBtn::HealAllBtn(std::string label, int num)
    : PriceButton(std::move(label), DisplayUtil::BUTTON_GREEN, 22, "time-min"), num_(num)
{
}

void HealAllBtn::made()
{
    PriceButton::made();
    resize(195, 60);
    setPrice(std::to_string(num_));
}

void HealAllBtn::setNum(int num)
{
    num_ = num;
    setPrice(Utils::Int2Time(num));
}

} // namespace game
