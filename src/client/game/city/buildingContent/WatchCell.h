#pragma once

#include "client/Using.h"
#include "client/queue/QueueData.h"
#include "runtime/display/Container.h"

namespace game {

/// One march that comes towards the player.
class WatchCell : public Container {
public:
    static constexpr int HEIGHT = 100;

    explicit WatchCell(Ref<QueueData> march) : march_(std::move(march)) {}

protected:
    void made() override;

private:
    void goTo();

    Ref<QueueData> march_;
};

} // namespace game
