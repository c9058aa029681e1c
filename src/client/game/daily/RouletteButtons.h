#pragma once

#include "client/baseUI/PriceButton.h"

namespace game {

/// A green button with a price under its label.
class RoulettePriceBtn : public PriceButton {
public:
    void setNum(int num) { setCost(num); }

protected:
    RoulettePriceBtn(const std::string& label, const char* icon) : PriceButton(label, DisplayUtil::BUTTON_GREEN, 20, icon) {}
    void made() override
    {
        PriceButton::made();
        setNum(0);
    }
};

/// A draw for points.
class RouletteInstandBtn : public RoulettePriceBtn {
public:
    explicit RouletteInstandBtn(const std::string& label) : RoulettePriceBtn(label, "bonusMin") {}
};

/// Opens all boxes for fuel.
class RouletteBoxGetAllBtn : public RoulettePriceBtn {
public:
    explicit RouletteBoxGetAllBtn(const std::string& label) : RoulettePriceBtn(label, "oil-min") {}
};

} // namespace game
