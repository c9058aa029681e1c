/*
 * A price button of fixed size: made() shows the money_ from construction, and setNum() replaces
 * the shown cost.
 */
#include "client/game/equip/CraftButton.h"

namespace game {

CraftButton::CraftButton(std::string label, int money)
    : PriceButton(std::move(label), DisplayUtil::BUTTON_BLUE, 20, "money-min"), money_(money)
{
}

void CraftButton::made()
{
    PriceButton::made();
    resize(195, 60);
    setCost(money_);
}

void CraftButton::setNum(int num) { setCost(num); }

} // namespace game
