#pragma once

#include <string>

#include "client/Using.h"
#include "client/utils/DisplayUtil.h"

namespace game {

/// A coloured button that may show what a tap costs, under its label: premium currency, or whatever the icon says.
class PriceButton : public Button {
public:
    explicit PriceButton(std::string label = {}, int type = DisplayUtil::BUTTON_GREEN, double fontSize = 22,
                         std::string icon = "oil-min");

    /// An empty text takes the price away.
    void setPrice(const std::string& price);
    void setCost(double cost);

protected:
    void made() override;
    void layout() override;

private:
    int type_;
    double fontSize_;
    std::string icon_;
    Ref<Container> price_; ///< on the button's face, so that it shrinks with it
    Ref<TextField> text_;
};

} // namespace game
