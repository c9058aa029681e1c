#pragma once

#include "client/net/AbstractHandler.h"
#include "runtime/data/Value.h"

namespace game {

/// Progress of main and timed quests.
class QuestHandler : public AbstractHandler {
public:
    QuestHandler();

private:
    void takeMainQuests(const Value& data);
    void receiveQuest(const Value& message);
    /// The running quests of one kind; the others of its list are done.
    void takeRunning(const Value& quests, int serverType, int queueType);
};

} // namespace game
