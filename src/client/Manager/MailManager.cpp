#include "client/Manager/MailManager.h"

#include "client/game/datas/UIType.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/Localization.h"

namespace game {

void MailManager::openMailWindow() { ClosedScreen::open(UIType::MAIL_LIST, $("Mail")); }

} // namespace game
