#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// Offers the item that gives stamina back.
class AddHealthPop : public BasePop {
public:
    static constexpr int HEALTH_ITEM_ID = 1042;

    AddHealthPop();

protected:
    void initUI() override;

private:
    void addItem(int owned);
    void addPrice();
    void use();
    void buy();
};

} // namespace game
