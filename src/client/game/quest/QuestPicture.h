#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A main quest's picture in its frame.
class QuestPicture : public Container {
public:
    explicit QuestPicture(int questId) : questId_(questId) {}

protected:
    void made() override;

private:
    int questId_;
};

} // namespace game
