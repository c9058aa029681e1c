#include "client/net/handler/HeroHandler.h"

#include "client/Manager/HeroManager.h"
#include "client/net/Protocol.h"

namespace game {

HeroHandler::HeroHandler()
{
    ignore({Protocol::S_HERO_SKILL_DATA, Protocol::S_OFFER_REWARD});
    listen(Protocol::S_ONE_HERO_DATA, &HeroHandler::receiveHero);
    ProcessMessage::register_(Protocol::S_PLAYER_STAMINA_CD,
                              [this](const Value& message) { _sceneManager.heroManager->addHeroStamina(message["data"]); });
}

void HeroHandler::receiveHero(const Value& message)
{
    const Value& hero = message["data"];
    if (hero["del"].toFlag())
        return;
    _sceneManager.heroManager->setHero(hero);
    _sceneManager.heroManager->showOrHideCageImg();
}

} // namespace game
