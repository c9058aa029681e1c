/*
 * Builds a 50-pixel-high row from a fixed picture, the requirement's text and a "yes" or "no"
 * mark; the mark is chosen once, so a changed condition needs a new row.
 */
#include "client/game/garbageUI/ConditionItem.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {

ConditionItem::ConditionItem(const std::string& text, bool met) : RowView(640, {30, 0, 30, 0})
{
    const auto icon = MapUIUtils::createImage("reward/add_build");
    icon->scaleToHeight(46);
    icon->scaleToWidth(46);
    setIcon(icon);
    setBody(DisplayUtil::createLabel(text, {.size = 22}));
    setSide(MapUIUtils::createImage(met ? "yes" : "no"));
    setLayoutHeight(50);
}

} // namespace game
