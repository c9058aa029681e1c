#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The player: identity, alliance, VIP, stamina, badges and daily rewards.
class PlayerHandler : public AbstractHandler {
public:
    PlayerHandler();

private:
    void receivePlayerData(const Value& message);
    void messageBallHandler(const Value& message);
    void onlineRewardHandler(const Value& message);
    void attendanceInfoHandler(const Value& message);

    // Blocks of the player data, in the order in which they are applied.
    void takeIdentity(const Value& data);
    void takeProgress(const Value& data);
    void takeAlliance(const Value& data);
    void takeBase(const Value& data);
    void takeVip(const Value& data);
    void takeHealth(const Value& data);
    void takeQuests(const Value& quests);
    void takeShield(const Value& data);
};

} // namespace game
