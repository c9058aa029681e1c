#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class Image;
} // namespace rt

namespace game {

class NotifierNum;

/// A button of the HUD's bottom bar. "triggered" comes from it, not from the button inside.
class MainUIButton : public Container {
public:
    MainUIButton(std::string name, std::string label);

    /// The badge; hidden at 0.
    void setNum(int num);
    void showButtonImg(const std::string& textureName);

protected:
    void made() override;

private:
    std::string label_;
    Ref<Button> button_;
    Ref<Image> icon_;
    Ref<NotifierNum> badge_;
};

} // namespace game
