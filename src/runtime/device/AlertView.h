#pragma once

#include <string>

#include "runtime/device/Device.h"
#include "runtime/display/Container.h"

namespace rt {

/// The device's own message. It looks like the game's windows but is made of boxes, so that it works before any
/// picture is there.
class AlertView : public Container {
public:
    AlertView(double stageWidth, double stageHeight) : stageWidth_(stageWidth), stageHeight_(stageHeight) {}

    /// Shows the oldest open alert of the device, or nothing.
    void update();

private:
    void build(const Device::Alert& alert);
    void addBox(const Rect& place, std::uint32_t color);
    double addText(const std::string& text, double top, double size, bool bold);
    double addButtons(const Device::Alert& alert, double top);
    void addButton(const std::string& label, std::size_t index, const Rect& place);

    double stageWidth_, stageHeight_;
    std::string shown_; ///< all texts of the alert on show
    Ref<Container> panel_;
};

} // namespace rt
