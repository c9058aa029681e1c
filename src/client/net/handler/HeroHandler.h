#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Heroes, their skills, stamina and rewards.
class HeroHandler : public AbstractHandler {
public:
    HeroHandler();

private:
    void takeStamina(const Value& data);
    void receiveHero(const Value& message);
    void receiveSkills(const Value& message);
};

} // namespace game
