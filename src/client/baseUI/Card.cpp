/*
 * Stretches the theme's list-card texture to the wanted size as nine slices, with CARD_RECT
 * dividing them.
 */
#include "client/baseUI/Card.h"

#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"

namespace game {

Card::Card(double width, double height)
    : NineSlice(LoadTexture::getTexture("list-card", LoadTexture::THEMES), Component::CARD_RECT)
{
    resize(width, height);
}

} // namespace game
