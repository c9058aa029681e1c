#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "client/Using.h"
#include "client/vo/Fields.h"
#include "runtime/core/Object.h"

namespace game {

class REquipment;

/// One piece of equipment, or one slot of a hero, empty while `eid` is 0.
class EquipVO : public Object, public HasFields {
public:
    /// Position types of a hero's six slots: 1 weapon, 2 clothes, 3 gear, 4 head.
    static constexpr std::array<std::int32_t, 6> posTypes{1, 1, 4, 2, 3, 3};

    std::string uid;
    std::int32_t eid = 0; ///< id in table `equipment`
    std::string hid;      ///< the hero who wears it
    std::int32_t pos = 0; ///< slot, 1 to 6
    std::int32_t posType = 0;
    std::string name;
    std::string desc;
    std::int32_t pic = 0;
    std::int32_t lv = 0;  ///< a hero needs this level
    std::int32_t qlv = 0; ///< quality, 1 to 6
    bool canEquip = false;
    bool canCraft = false;
    Value pop = Value::list(); ///< random properties: pairs of type and value

    /// The piece's row. The table has one cursor: don't keep it over another look-up.
    const REquipment* rEquip() const;
    /// Fills what comes from the row.
    void initData();
    /// Empties the piece; a slot stays the slot that it is.
    void clearData();
    double getRandomProp(std::int32_t type) const;
    Ref<EquipVO> clone() const;

    bool setField(std::string_view name, const Value& value) override;
};

} // namespace game
