#include "client/Manager/AllianceManager.h"

#include <algorithm>

#include "client/App.h"
#include "client/game/datas/UIType.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

void AllianceManager::reset()
{
    symbolId = Utils::ranRange(1, 5);
    languageId = 1;
    activeBarType = 2;
    allianceJoinSet = 0;
    helpList = Value::list();
}

void AllianceManager::openNoAllianceWindow() { ClosedScreen::open(UIType::NO_ALLIANCE, $("Alliance")); }
void AllianceManager::openHasAllianceWindow() { ClosedScreen::open(UIType::ALLIANCE_INFO, $("Alliance")); }
void AllianceManager::openHelpScreen() { ClosedScreen::open(UIType::ALLIANCE_HELP, $("Alliance")); }

int AllianceManager::getHelpNum() const
{
    const auto& requests = helpList.items();
    return static_cast<int>(std::count_if(requests.begin(), requests.end(), [](const Value& request) {
        return request["username"].toText() != RoleData::userName;
    }));
}

std::string AllianceManager::getGiftIcon(int icon) { return "assets/images/gifticon/level" + std::to_string(icon) + ".png"; }

int AllianceManager::getsymbolId() const
{
    for (int i = 0, languages = RLanguage::recordsLength(); i < languages; ++i)
        if (const RLanguage& language = RLanguage::getAt(i); language.languageTip() == App::lang)
            return language.id();
    return 1;
}

} // namespace game
