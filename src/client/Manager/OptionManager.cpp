/*
 * Keeps the translation switch in the local data; until a choice is saved it counts as on.
 */
#include "client/Manager/OptionManager.h"

#include "client/globals/LocalData.h"

namespace game {

void OptionManager::setIsTrans(bool on)
{
    isTrans_ = on;
    LocalData::data.set("transLanguage", on);
    LocalData::saveData();
}

void OptionManager::reset() { isTrans_ = !LocalData::data.has("transLanguage") || LocalData::data["transLanguage"].toFlag(); }

} // namespace game
