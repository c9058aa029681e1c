#pragma once

#include "client/net/AbstractHandler.h"
#include "runtime/data/Value.h"

namespace game {

struct QuestKind;

/// Progress of main and timed quests.
class QuestHandler : public AbstractHandler {
public:
    QuestHandler();

private:
    void takeLogin(const Value& data);
    void receiveQuest(const Value& message);
    void takeMainQuests(const Value& states);
    void takeList(const Value& data);
    /// The running quests of one kind; the others of its list are done.
    void takeRunning(const Value& quests, const QuestKind& kind);
    void showMark();
};

} // namespace game
