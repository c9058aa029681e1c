/*
 * Prepares a full-size screen: `made()` sets scale, size and background, and the header factory
 * supplies the back and recharge buttons. The back button only sends "complete"; leaving the
 * screen is up to whoever listens.
 */
#include "client/core/BaseScreen.h"

#include "client/App.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/RechargeBtn.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/textures/LoadTexture.h"
#include "runtime/controls/StyleNames.h"
#include "runtime/display/Image.h"

namespace game {

BaseScreen::BaseScreen(std::string group) : HPanelScreen(std::move(group)), _sceneManager(SceneManager::getInstance()) {}

void BaseScreen::made()
{
    HPanelScreen::made();
    setScale(App::getScaleX());
    resize(App::NO_SCALE_WIDTH, MainUI::sceneHeight());
    const auto wall = make<Image>(LoadTexture::getTexture("panelBg"));
    wall->setOpaque(true);
    setBackground(wall);
    // Comes last, so that a subclass's layout finds the size and background already set.
    initLayout();
}

Ref<Header> BaseScreen::createHeaderFactory()
{
    _backButton = make<Button>();
    _backButton->setName("back");
    _backButton->addStyleName(style::kBackButton);
    _backButton->onTriggered(this, &BaseScreen::onBackButton);

    auto header = make<Header>();
    header->setLeftItems({_backButton});
    header->setRightItems({make<RechargeBtn>(RechargeBtn::SUB_UI)});
    return header;
}

void BaseScreen::onBackButton()
{
    // A press during a slide is dropped, not kept for later. Without a game instance there is no
    // slide to wait for, and the press counts.
    if (Game::instance && Game::instance->navigator->isTransitionActive())
        return;
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    dispatchWith("complete");
}

// A layout height of 1000 with a padding of 10 above and below leaves 1000 - 127 - 20 = 853.
double BaseScreen::h() const { return layoutHeight() - HEADER_HEIGHT - padding().top - padding().bottom; }

} // namespace game
