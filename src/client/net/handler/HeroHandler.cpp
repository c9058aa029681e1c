#include "client/net/handler/HeroHandler.h"

#include "client/Manager/HeroManager.h"
#include "client/net/Protocol.h"

namespace game {

HeroHandler::HeroHandler()
{
    ignore({Protocol::S_ONE_HERO_DATA, Protocol::S_HERO_SKILL_DATA, Protocol::S_OFFER_REWARD});
    ProcessMessage::register_(Protocol::S_PLAYER_STAMINA_CD,
                              [this](const Value& message) { _sceneManager.heroManager->addHeroStamina(message["data"]); });
}

} // namespace game
