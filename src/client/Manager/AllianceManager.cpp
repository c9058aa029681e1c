#include "client/Manager/AllianceManager.h"

#include "client/App.h"
#include "client/utils/Utils.h"

namespace game {

void AllianceManager::reset()
{
    symbolId = static_cast<int>(Utils::ranRange(1, 5));
    languageId = 1;
    activeBarType = 2;
    allianceJoinSet = 0;
    helpList = Value::list();
}

int AllianceManager::getsymbolId() const
{
    for (const Value& row : App::database["language"]["records"].items())
        if (row["languageTip"].text() == App::lang)
            return row["id"].toInt();
    return 1;
}

} // namespace game
