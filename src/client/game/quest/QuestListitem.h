#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// One reward of a timed quest: `icon`, a texture or with `isItem` a picture's path, `name` and `num`.
class QuestListitem : public Container {
public:
    static constexpr int HEIGHT = 70;

    explicit QuestListitem(Value reward) : reward_(std::move(reward)) {}

protected:
    void made() override;

private:
    Value reward_;
};

} // namespace game
