/*
 * Draws a category's card with picture, text and arrow, and turns a tap into "triggered". The
 * event carries no data, so a listener has to take the category from `data`.
 */
#include "client/game/city/buildingContent/TechClassifyItem.h"

#include "client/baseUI/Card.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kWidth = 640;

} // namespace

void TechClassifyItem::made()
{
    Container::made();
    addNew<Card>(kWidth, HEIGHT);
    const auto picture = MapUIUtils::createImage(data.icon, this);
    picture->scaleToHeight(HEIGHT - 16);
    // Copies the vertical scale to both axes, so the picture keeps its proportions at 74 high (90
    // - 16).
    picture->setScale(picture->scaleY());
    picture->moveTo(20, 8);
    const auto label = add(DisplayUtil::createLabel(data.text, {.x = 120, .size = 24, .color = 0xFFFFFF, .bold = true}));
    label->setY((HEIGHT - label->height()) / 2);
    const auto arrow = MapUIUtils::createImage("more", this);
    arrow->moveTo(kWidth - arrow->width() - 20, (HEIGHT - arrow->height()) / 2);
    DisplayUtil::onTouched(this, [this] { dispatchWith("triggered"); });
}

} // namespace game
