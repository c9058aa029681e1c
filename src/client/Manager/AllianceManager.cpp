#include "client/Manager/AllianceManager.h"

#include "client/App.h"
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

int AllianceManager::getsymbolId() const
{
    for (int i = 0, languages = RLanguage::recordsLength(); i < languages; ++i)
        if (const RLanguage& language = RLanguage::getAt(i); language.languageTip() == App::lang)
            return language.id();
    return 1;
}

} // namespace game
