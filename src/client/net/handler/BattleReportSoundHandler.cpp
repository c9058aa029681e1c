/*
 * Plays a sound when a battle result arrives: a true "win" flag picks the one for victory, a false
 * one the one for defeat.
 */
#include "client/net/handler/BattleReportSoundHandler.h"

#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "protocol/Map.h"

namespace game {

BattleReportSoundHandler::BattleReportSoundHandler()
{
    listen(Protocol::S_BATTLE_SOUND, &BattleReportSoundHandler::receiveChatData);
}

void BattleReportSoundHandler::receiveChatData(const Value& message)
{
    const bool win = message["data"]["win"].toFlag();
    SoundManager::getInstance().playEffect(win ? SoundEffectID::id_47_battleWin : SoundEffectID::id_48_battleLose);
}

} // namespace game
