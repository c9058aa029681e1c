#pragma once

#include "localserver/world/Land.h"
#include "localserver/world/March.h"

namespace server {

class Player;
struct Resident;

/// What is tested before a march may leave. Each refuses what isn't allowed, and none but the last three change anything.
namespace dispatch {

Place target(const Value& request);
/// The hero and the troops that a request names; `most` may narrow the usual limit.
March chosen(Player& player, const Value& request, std::int64_t most = 2'000'000'000);
void requireHero(const Player& player, const March& march, int kind);
/// Neither oneself nor an ally. A shield protects a base, not what stands elsewhere.
void requireEnemy(const Player& player, const Resident& other, int kind);

/// How long a march will be on its way.
std::int64_t secondsTo(const Player& player, const March& march, const Place& place);

void payStamina(Player& player, const Thing& boss);
void giveStaminaBack(Player& player, const Thing& boss);
/// Who attacks others, alone or in a rally, gives up his own protection. He gets no other one before it has come to the fight.
void dropShield(Player& player);
bool isAttacking(const Player& player);
March& send(Player& player, March march, const Place& place);

} // namespace dispatch
} // namespace server
