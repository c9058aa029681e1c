#include "client/game/mainUI/MainUIButton.h"

#include "client/baseUI/NotifierNum.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/MapUIUtils.h"

namespace game {

MainUIButton::MainUIButton(std::string name, std::string label) : label_(std::move(label)) { setName(std::move(name)); }
MainUIButton::~MainUIButton() = default;

void MainUIButton::made()
{
    Container::made();
    button = addNew<Button>();
    button->setSkin(MapUIUtils::createImage("newMainUI/new_mainUIBottomBtnDefalutSkin"));
    button->skins.set(ButtonState::Down, MapUIUtils::createImage("newMainUI/new_mainUIBottomBtnDownSkin"));
    button->onTriggered(this, [this](Event& event) {
        event.stopPropagation();
        dispatchWith("triggered", {}, true);
    });

    const auto caption = addNew<Container>();
    caption->setTouchable(false);
    caption->setY(76);
    MapUIUtils::createImage("newMainUI/new_mainUIBotteomBtnLabelBg", caption);
    MapUIUtils::createTextField(label_, caption, button->width(), 24, 20, 0xA08F78, true)->setWordWrap(false);
}

void MainUIButton::showButtonImg(const std::string& textureName)
{
    if (icon_)
        return icon_->setTexture(LoadTexture::getTexture(textureName));
    icon_ = MapUIUtils::createImage(textureName);
    icon_->setTouchable(false);
    icon_->setY(5);
    insert(icon_, 1); // below the caption
}

void MainUIButton::setNum(int num)
{
    if (!badge_) {
        badge_ = addNew<NotifierNum>();
        badge_->setX(button->width() - badge_->width());
    }
    badge_->setVisible(num > 0);
    badge_->setNum(num);
}

} // namespace game
