#pragma once

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

/// The right end of a row that leads on: an arrow, and a tick while a reward waits behind it.
class QuestIcon : public LayoutGroup {
public:
    explicit QuestIcon(bool isComplete) : isComplete_(isComplete) {}

protected:
    void made() override;

private:
    bool isComplete_;
};

} // namespace game
