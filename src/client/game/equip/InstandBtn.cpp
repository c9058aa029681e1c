/*
 * A price button of fixed size that remembers the number it shows as its cost, zero at first.
 */
#include "client/game/equip/InstandBtn.h"

namespace game {

InstandBtn::InstandBtn(std::string label, double x, double y) : PriceButton(std::move(label)) { moveTo(x, y); }

void InstandBtn::made()
{
    PriceButton::made();
    resize(195, 60);
    setNum(0);
}

void InstandBtn::setNum(int num)
{
    num_ = num;
    setCost(num);
}

} // namespace game
