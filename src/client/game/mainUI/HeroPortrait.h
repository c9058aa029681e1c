#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace rt {
class ImageLoader;
}

namespace game {

/// The main hero's picture on the HUD, behind bars while any hero is captured or killed.
class HeroPortrait : public Button {
public:
    HeroPortrait();

protected:
    void made() override;

private:
    void setIcon(int pic);
    void refresh();
    void showOrHideCageImg();

    Ref<ImageLoader> picture_, cage_;
};

} // namespace game
