#pragma once

#include "client/baseUI/PriceButton.h"
#include "client/utils/Utils.h"

namespace game {

/// Sends the aid, and tells how long it takes to arrive.
class ResourceHelpBtn : public PriceButton {
public:
    explicit ResourceHelpBtn(std::string label) : PriceButton(std::move(label), DisplayUtil::BUTTON_YELLOW, 22, "time-min") {}

    void setTime(double seconds) { setPrice(Utils::Int2Time(seconds)); }

protected:
    void made() override
    {
        PriceButton::made();
        setTime(0);
    }
};

} // namespace game
