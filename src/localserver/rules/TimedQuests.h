#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// The quests that are done by waiting. Their kinds are those of `offers`.
namespace timedQuests {

/// Draws new ones of all kinds when their time has come; true if so.
bool drawInTime(Player& player);
/// New ones of a kind. What was started stays, with its reward.
void renew(Player& player, int kind);
/// Offers more if the player may have more since the last draw, as with VIP.
void fill(Player& player, int kind);

void start(Player& player, int kind, const Value& id);
/// A countdown is over: whatever is done leaves its job.
void endCountdowns(Player& player);
/// Pays the reward. Those who don't wait need VIP for it.
void collect(Player& player, int kind, const Value& id);

/// How many rewards wait.
int finished(const Player& player);
/// What messages about any quest say of these.
Value overview(Player& player);
void report(Player& player, int kind);

} // namespace timedQuests
} // namespace server
