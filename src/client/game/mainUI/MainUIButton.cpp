/*
 * Builds a bottom bar button from an inner button, an icon, a caption and a badge. The icon and
 * badge are made on first use and then only updated, and both need the inner button from made().
 */
#include "client/game/mainUI/MainUIButton.h"

#include <algorithm>

#include "client/baseUI/NotifierNum.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/MapUIUtils.h"

namespace game {

constexpr double kLabelEdge = 4;

MainUIButton::MainUIButton(std::string name, std::string label) : label_(std::move(label)) { setName(std::move(name)); }
void MainUIButton::made()
{
    Container::made();
    button_ = addNew<Button>();
    button_->setSkin(MapUIUtils::createImage("newMainUI/new_mainUIBottomBtnDefalutSkin"));
    button_->skins.set(ButtonState::Down, MapUIUtils::createImage("newMainUI/new_mainUIBottomBtnDownSkin"));
    button_->onTriggered(this, [this](Event& event) {
        // The inner event ends here and the outer button sends its own; otherwise the bar would
        // hear two, one with the inner button as target.
        event.stopPropagation();
        dispatchWith("triggered", {}, true);
    });

    const auto caption = addNew<Container>();
    caption->setTouchable(false);
    caption->setY(76);
    MapUIUtils::createImage("newMainUI/new_mainUIBotteomBtnLabelBg", caption);
    const double room = button_->width();
    const auto text = caption->addNew<TextField>(0, 0, label_, TextFormat{.color = 0xA08F78, .bold = true});
    // Shrinks a long label but never enlarges one: with room for 100, a text 115 wide gets min(1,
    // 92 / 115) = 0.8. It is then 92 wide and centred at x = 4.
    text->setScale(std::min(1.0, (room - 2 * kLabelEdge) / text->width()));
    text->moveTo((room - text->width()) / 2, (24 - text->height()) / 2);
}

void MainUIButton::showButtonImg(const std::string& textureName)
{
    if (icon_)
        return icon_->setTexture(LoadTexture::getTexture(textureName));
    icon_ = MapUIUtils::createImage(textureName);
    icon_->setTouchable(false);
    icon_->setY(5);
    // The inner button is child 0, so 1 lies just above it.
    insert(icon_, 1); // below the caption
}

void MainUIButton::setNum(int num)
{
    if (!badge_) {
        badge_ = addNew<NotifierNum>();
        badge_->setX(button_->width() - badge_->width());
    }
    badge_->setNum(num);
}

} // namespace game
