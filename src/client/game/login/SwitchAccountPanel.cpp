/*
 * Offers two ways to switch accounts, each a wide button made by the same helper. E-mail leads on
 * to a form screen, while Facebook is handled here in two steps: first the id is fetched, then the
 * account is switched with it. Both ways close the popup before they go on.
 */
#include "client/game/login/SwitchAccountPanel.h"

#include "client/Manager/NavManager.h"
#include "client/baseUI/TileBackground.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/login/AccountAlerts.h"
#include "client/game/login/AccountManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {

// Naming the type is enough for `screen<>()` below, so the form's header isn't included.
class SwitchToHalvrekScreen;

void SwitchAccountPanel::initUI()
{
    setTitle($("切换账号"));
    add(DisplayUtil::createLabel($("请选择要切换的账号"), {.y = topHeight + 20, .align = Align::Center, .width = _bg->width()}));
    addChoice(topHeight + 80, "邮箱登录", "rIcon", &SwitchAccountPanel::byEmail);
    addChoice(topHeight + 200, "Facebook登录", "facebookIcon2", &SwitchAccountPanel::byFacebook);
}

void SwitchAccountPanel::addChoice(double y, const char* label, const char* icon, void (SwitchAccountPanel::*chosen)())
{
    const auto button = add(DisplayUtil::createIconBtn("binding_B", "", AtlasNames::MORE_BINDING, nullptr, {this, chosen}));
    button->setLabel($(label));
    button->setIcon(MapUIUtils::createImage(icon, nullptr, AtlasNames::MORE_BINDING));
    button->setGap(16);
    button->resize(430, 80);
    button->moveTo((_bg->width() - 430) / 2, y);
}

void SwitchAccountPanel::byEmail()
{
    closePop();
    SceneManager::getInstance().navManager->showScreen(screen<SwitchToHalvrekScreen>());
}

void SwitchAccountPanel::byFacebook()
{
    closePop();
    AccountManager& accounts = AccountManager::getInstance();
    // The callbacks capture the manager but not `this`, because the popup is already closed when
    // they run.
    accounts.getFacebookName([&accounts](const std::string& id) {
        // Without an id there is nothing to switch to, so it ends here without a message.
        if (id.empty())
            return;
        accounts.switchAccount("", "", id, [](const std::string& status) {
            if (status == AccountAlerts::SUCCESS)
                Game::instance->resetGame();
            AccountAlerts::switching(status);
        });
    });
}

} // namespace game
