#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/TextField.h"

namespace game {

/// Points from the edge of the map to the player's base while that is out of sight. A tap leads there.
class ReturnArrow : public Container {
public:
    static ReturnArrow& getInstance();

    /// Shows where the base is, seen from the camera.
    void refreshReturnArrow();

protected:
    void made() override;

private:
    void refresh(double angle, int distance);
    void onTouch(Event& event);

    Ref<TextField> text_;
};

} // namespace game
