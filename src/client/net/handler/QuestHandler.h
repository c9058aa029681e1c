#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Quests that are finished or running.
class QuestHandler : public AbstractHandler {
public:
    QuestHandler();
};

} // namespace game
