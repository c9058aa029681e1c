#pragma once

#include "client/baseUI/Icon.h"
#include "runtime/data/Value.h"

namespace game {

/// A player's portrait in its frame, 100 by 100.
class RoleIcon : public Icon {
public:
    /// Anything that has the number of a portrait as `icon`.
    explicit RoleIcon(const Value& vo) : icon_(vo["icon"].toInt()) {}

protected:
    void made() override;

private:
    const int icon_;
};

} // namespace game
