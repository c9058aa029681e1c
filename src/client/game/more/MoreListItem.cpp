/*
 * Dresses a menu tile from its record: a picture above the label, a second picture while pressed,
 * and a grey look if the record is disabled.
 */
#include "client/game/more/MoreListItem.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void MoreListItem::made()
{
    Button::made();
    // The record holds the stem of the names: "rank" gives "rank_A" at rest and "rank_B" when
    // pressed.
    const std::string picture = tile_["icon"].toText();
    setIcon(MapUIUtils::createImage(picture + "_A", nullptr, AtlasNames::MORE));
    icons.set(ButtonState::Down, MapUIUtils::createImage(picture + "_B", nullptr, AtlasNames::MORE));
    setIconPosition(IconPosition::Top);
    setAlignment(Align::Center, VAlign::Top);
    setPadding({0, 22, 0, 0});
    setGap(8);
    setFormat({.size = 20, .color = 0xC8AD90});
    resize(200, 180);

    if (!tile_["disabled"].toFlag())
        return;
    ColorUtil::addGrayFilter(this);
    // Grey alone would still let a tap through to trigger().
    setTouchable(false);
}

} // namespace game
