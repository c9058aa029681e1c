/*
 * Sets a title in a field of 640 by 50 with a picture as its band, and keeps the field so that the
 * text can change.
 */
#include "client/baseUI/TitleBar.h"

#include "client/utils/MapUIUtils.h"

namespace game {

TitleBar::TitleBar(const std::string& title, double size)
{
    const auto band = MapUIUtils::createImage("redTitleBg", this);
    band->scaleToWidth(640);
    band->scaleToHeight(50);
    title_ = MapUIUtils::createTextField(title, this, 640, 50, {.size = size, .bold = true});
}

void TitleBar::setTitle(std::string title) { title_->setText(std::move(title)); }

} // namespace game
