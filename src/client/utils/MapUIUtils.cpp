/*
 * Builds text fields, buttons and images, and adds each to a parent if one is given. Textures
 * given by name are first fetched through `LoadTexture`; the button variant with names then hands
 * over to the one that takes textures, so skins, label format and listener are set in one place.
 */
#include "client/utils/MapUIUtils.h"

#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/HTextFormat.h"

namespace game {

Ref<TextField> MapUIUtils::createTextField(const std::string& label, Container* parent, double width, double height,
                                           const TextFormat& format)
{
    // Size, colour and bold come from the caller's format; its alignment is replaced by centring.
    auto field = make<TextField>(width, height, label, HTextFormat(format.size, format.color, format.bold, Align::Center));
    field->setVAlign(VAlign::Middle);
    return parent ? parent->add(field) : field;
}

Ref<Button> MapUIUtils::createButtonBySkin(Texture* up, Texture* down, const ButtonListener& listener, Container* parent,
                                           const std::string& label)
{
    auto button = make<Button>(label);
    button->setSkin(make<Image>(up));
    // With equal textures a second skin would show no change, so the press is shown by scaling.
    // Otherwise `down` serves for hovering too.
    if (up == down) {
        button->setScaleWhenDown(DisplayUtil::BUTTON_SCALE_WHEN_DOWN);
    } else {
        button->skins.set(ButtonState::Down, make<Image>(down));
        button->skins.set(ButtonState::Hover, make<Image>(down));
    }
    button->setFormat(HTextFormat(20, 0xFFFFFF, true));
    listener.listen(button, "triggered");
    return parent ? parent->add(button) : button;
}

Ref<Button> MapUIUtils::createButtonBySkinLink(const std::string& up, const std::string& down, const ButtonListener& listener,
                                               Container* parent, const std::string& label, const std::string& atlas)
{
    return createButtonBySkin(LoadTexture::getTexture(up, atlas), LoadTexture::getTexture(down, atlas), listener, parent, label);
}

Ref<Image> MapUIUtils::createImage(const std::string& texture, Container* parent, const std::string& atlas)
{
    auto image = make<Image>(LoadTexture::getTexture(texture, atlas));
    return parent ? parent->add(image) : image;
}

} // namespace game
