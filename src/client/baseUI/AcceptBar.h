#pragma once

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
}

namespace game {

/// The bar at the bottom of a screen where something is chosen, with "Accept" in its middle.
class AcceptBar : public Container {
public:
    static constexpr double HEIGHT = 90;

    explicit AcceptBar(const ButtonListener& accept);

    void setAcceptable(bool acceptable);

private:
    Ref<Button> accept_;
};

} // namespace game
