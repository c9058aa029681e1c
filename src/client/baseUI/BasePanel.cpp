/*
 * Builds a framed panel in fixed steps while it is being made. The frame comes first, because the
 * close button and the title take their measures from its width; the hooks for a subclass's own
 * content and placement follow, when all three exist. A press of the close button leads to
 * touchCloseBtn, which plays the click and removes the panel through PopUpManager.
 */
#include "client/baseUI/BasePanel.h"

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/textures/LoadTexture.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

BasePanel::BasePanel() { setScale(App::getScaleX()); }

void BasePanel::made()
{
    Container::made();
    initBg();
    initCloseBtn();
    initTitle();
    initCustomUI();
    setChildrenPosition();
}

void BasePanel::initBg(int panelHeight) { _bg = addNew<TileBackground>(panelHeight, TileBackground::TYPE_2); }

void BasePanel::initCloseBtn(Texture* upSkin, Texture* downSkin)
{
    const Ref<Texture> up = upSkin ? upSkin : LoadTexture::getTexture("closeBtn", LoadTexture::THEMES);
    const Ref<Texture> down = downSkin ? downSkin : LoadTexture::getTexture("closeclickBtn", LoadTexture::THEMES);
    _closeBtn = addNew<Button>();
    _closeBtn->setName("close");
    _closeBtn->setSkin(make<Image>(up));
    _closeBtn->skins.set(ButtonState::Down, make<Image>(down));
    _closeBtn->skins.set(ButtonState::Hover, make<Image>(down));
    // The skin's width is taken off, so the button's right edge ends 17 inside the frame's; a
    // missing texture counts as width 0.
    _closeBtn->moveTo(_bg->width() - (up ? up->width() : 0) - 17, 30);
    _closeBtn->onTriggered(this, &BasePanel::touchCloseBtn);
}

void BasePanel::initTitle(const std::string& title)
{
    // The title is 160 narrower than the frame and starts at 80, which leaves 80 on either side.
    _titleTxt = addNew<TextField>(_bg->width() - 160, 50, title,
                                  TextFormat{.size = 25, .color = 0x000000, .bold = true, .align = Align::Center});
    _titleTxt->setWordWrap(false);
    _titleTxt->setShrinks(true);
    _titleTxt->moveTo(80, 40);
}

void BasePanel::touchCloseBtn()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    PopUpManager::removePopUp(this, true);
}

} // namespace game
