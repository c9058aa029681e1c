#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A member of the alliance who takes part in an event, with what he has earned.
class JoinAccssory : public Container {
public:
    /// `member` has `role`, `right` and `point`.
    explicit JoinAccssory(Value member, bool canManage = false);

protected:
    void made() override;

private:
    void manageButtonTriggered();

    Value member_;
    bool canManage_;
};

} // namespace game
