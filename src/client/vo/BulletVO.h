#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

class RBulletData;

/// A kind of troop unit or trap, and how many.
class BulletVO : public Object {
public:
    std::int32_t id = 0;
    std::int32_t num = 0;
    Value addedProp; ///< whatever the owner attaches; the hospital keeps the number chosen for healing

    /// The kind's row, an empty one for an unknown kind. The table has one cursor: don't keep it over another look-up.
    const RBulletData& rBullet() const;
    static std::string getBulletIconPath(std::int32_t index);
};

} // namespace game
