#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "client/vo/Fields.h"
#include "runtime/core/Object.h"

namespace game {

class RTechCondition;
class RTechUpdate;

/// A research item and the level that the player has reached in it.
class TechVO : public Object, public HasFields {
public:
    std::int32_t id = 0;
    std::int32_t type = 0; ///< category, 1 to 3
    bool isUnlock = false;
    std::int32_t lv = 0;
    std::string name;
    std::string desc;
    std::int32_t state = 0;
    std::int32_t icon = 0;
    std::int32_t x = 0; ///< cell in the tree
    std::int32_t y = 0;

    // Rows of the item. A table has one cursor: don't keep them over another look-up.
    const RTechUpdate* rTech() const;
    const RTechCondition* rTechCon() const;
    /// Fills what comes from the row.
    void initData();

    bool setField(std::string_view name, const Value& value) override;
};

} // namespace game
