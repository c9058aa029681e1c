/*
 * Builds a card with a scaled picture at the left and a text beside it, and runs the given action
 * when it is touched.
 */
#include "client/game/chat/PictureRow.h"

#include "client/baseUI/Card.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {

PictureRow::PictureRow(const std::string& picture, const std::string& text, std::function<void()> act)
{
    constexpr double kWidth = 640, kScale = 0.8, kX = 20, kTextX = 90;
    addNew<Card>(kWidth, HEIGHT);
    const auto image = MapUIUtils::createImage(picture, this, AssetsTagInXml::CHAT);
    image->setScale(kScale);
    image->moveTo(kX, (HEIGHT - image->height()) / 2);
    const auto label = add(DisplayUtil::createLabel(text, {.x = kTextX, .size = 24, .color = ink::BRIGHT}));
    // The height is known once the label exists: one 30 high goes to y = 15.
    label->setY((HEIGHT - label->height()) / 2);
    DisplayUtil::onTouched(this, std::move(act));
}

} // namespace game
