#include "client/net/handler/BattleReportSoundHandler.h"

#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

BattleReportSoundHandler::BattleReportSoundHandler()
{
    ProcessMessage::register_(Protocol::S_BATTLE_SOUND, [this](const Value& message) { receiveChatData(message); });
}

void BattleReportSoundHandler::receiveChatData(const Value& message)
{
    const bool win = message["data"]["win"].toFlag();
    SoundManager::getInstance().playEffect(win ? SoundEffectID::id_47_battleWin : SoundEffectID::id_48_battleLose);
}

} // namespace game
