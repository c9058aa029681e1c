#pragma once

#include "client/baseUI/PriceButton.h"

namespace game {

/// Has something crafted, for the money that it shows.
class CraftButton : public PriceButton {
public:
    explicit CraftButton(std::string label, int money = 0);

    void setNum(int num);

protected:
    void made() override;

private:
    int money_;
};

} // namespace game
