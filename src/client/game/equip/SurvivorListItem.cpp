/*
 * Lays out a list row from its data when it is made: a picture, a text and an arrow, each centred
 * in the height. Nothing reads the data again later.
 */
#include "client/game/equip/SurvivorListItem.h"

#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdge = 20, kTextX = 120;

} // namespace

void SurvivorListItem::made()
{
    Container::made();
    addNew<Quad>(kWidth, HEIGHT)->setAlpha(0);
    // An empty atlas name stands for "common".
    const std::string atlas = data_["atlas"].toText();
    const auto icon = MapUIUtils::createImage(data_["icon"].toText(), this, atlas.empty() ? "common" : atlas);
    icon->moveTo(kEdge, (HEIGHT - icon->height()) / 2);
    const auto text = add(DisplayUtil::createLabel(
        data_["desc"].toText(),
        {.x = kTextX, .size = 24, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kWidth - kTextX - 80}));
    // The height is known only once the label exists, so y can't be among its options.
    text->setY((HEIGHT - text->height()) / 2);
    const auto arrow = MapUIUtils::createImage("more", this);
    arrow->moveTo(kWidth - arrow->width() - kEdge, (HEIGHT - arrow->height()) / 2);
}

} // namespace game
