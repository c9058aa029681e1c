#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

class ResourceHelpBtn;

/// The foot of the aid screen: what the tax takes, what arrives, and the button that sends it.
class BottomSprite : public Container {
public:
    static constexpr const char* SEND_TO_SERVER_EVENT = "sendToServer";
    static constexpr double HEIGHT = 120;

    /// What arrives, of the most that may. Without anything, nothing can be sent.
    void setWeight(double cur, double limit);
    void setTax(double res, double rate);
    void setHelpBtnLabel(double time); ///< seconds on the way

protected:
    void made() override;

private:
    Ref<Label> addHeading(double x, double width);
    Ref<Label> addBox(double x, double width, std::uint32_t color);

    Ref<Label> taxRate_, tax_, weight_;
    Ref<ResourceHelpBtn> help_;
};

} // namespace game
