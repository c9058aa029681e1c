#include "client/baseUI/TitleBar.h"

#include "client/utils/MapUIUtils.h"

namespace game {

TitleBar::TitleBar(const std::string& title)
{
    const auto band = MapUIUtils::createImage("redTitleBg", this);
    band->scaleToWidth(640);
    band->scaleToHeight(50);
    MapUIUtils::createTextField(title, this, 640, 50, {.size = 22, .bold = true});
}

} // namespace game
