#include "client/Manager/MailManager.h"

#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/datas/UIType.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/Localization.h"

namespace game {

void MailManager::openMailWindow() { ClosedScreen::open(UIType::MAIL_LIST, $("Mail")); }

void MailManager::openWriteMailWindow(const std::string&)
{
    ClosedScreen::open(UIType::MAIL_WRITE, $("Mail"), Game::instance->navigator->activeScreenID());
}

void MailManager::openAllianceWriteMailWindow(const std::string&, const std::string& completeScreen, bool)
{
    ClosedScreen::open(UIType::MAIL_WRITE, $("Mail"), completeScreen);
}

} // namespace game
