#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A free place in a rally, open or still locked. Nobody can take one once the rally has set off.
class RallyAccessoryClose : public Container {
public:
    /// An open place says for whom it is: `role`.
    static bool isLocked(const Value& slot) { return !slot.has("role"); }

    RallyAccessoryClose(Value slot, bool isOfUse, std::function<void()> tapped);

protected:
    void made() override;

private:
    std::string label() const;

    const Value slot_;
    const bool isOfUse_;
    const std::function<void()> tapped_;
};

} // namespace game
