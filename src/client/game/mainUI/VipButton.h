#pragma once

#include <array>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Image;
}

namespace game {

/// The VIP level on the HUD, grey while no VIP time runs. Any touch on it counts, wherever it ends.
class VipButton : public Container {
public:
    VipButton();

protected:
    void made() override;

private:
    void setActive(const Value& active);
    void onPlayerData(const Value& data);
    void showLevel();
    void onTouch(Event& event);

    Ref<Image> plate_;
    std::array<Ref<Image>, 2> digits_;
};

} // namespace game
