#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class Image;
} // namespace rt

namespace game {

/// The tile of a VIP level. Its button's "triggered" comes up through it.
class VipBtn : public Container {
public:
    static constexpr double SIZE = 112;

    explicit VipBtn(int level = 1) : level(level) {}

    const int level;
    void refresh();

protected:
    void made() override;

private:
    Ref<Button> button_;
    Ref<Image> lock_;
};

} // namespace game
