#pragma once

#include <string>

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/Button.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextField.h"

namespace game {

/// Plain texts, pictures and buttons, as the map's panels use them.
class MapUIUtils {
public:
    /// Centred both ways, in the game's font.
    static Ref<TextField> createTextField(const std::string& label = {}, Container* parent = nullptr, double width = 100,
                                          double height = 50, const TextFormat& format = {});
    /// With one texture for both states, the button shrinks while pressed.
    static Ref<Button> createButtonBySkin(Texture* up, Texture* down, const ButtonListener& listener = {},
                                          Container* parent = nullptr, const std::string& label = {});
    static Ref<Button> createButtonBySkinLink(const std::string& up, const std::string& down, const ButtonListener& listener = {},
                                              Container* parent = nullptr, const std::string& label = {},
                                              const std::string& atlas = "themes");
    static Ref<Image> createImage(const std::string& texture, Container* parent = nullptr, const std::string& atlas = "common");
};

} // namespace game
