/*
 * Fills, empties and copies one piece of equipment. Server values come in by name through
 * `setField`; `initData` then looks up `eid` in the table and overwrites name, level, icon and
 * position type, so `eid` has to be set first.
 */
#include "client/vo/EquipVO.h"

#include "client/vo/record/Records.h"

namespace game {

const REquipment* EquipVO::rEquip() const { return REquipment::get(eid); }

void EquipVO::initData()
{
    // Without a row the fields keep what they had.
    const REquipment* row = eid ? rEquip() : nullptr;
    if (!row)
        return;
    name = row->name();
    lv = row->level();
    desc = row->desc();
    pic = row->icon();
    posType = row->posType();
}

void EquipVO::clearData()
{
    uid.clear();
    eid = 0;
    name.clear();
    lv = 0;
    desc.clear();
    pic = 0;
    qlv = 0;
    pop = Value::list();
}

// The first pair of the type wins, and a type that the piece lacks gives 0.
double EquipVO::getRandomProp(std::int32_t type) const
{
    for (const Value& pair : pop.items())
        if (pair[0].toInt() == type)
            return pair[1].toNumber();
    return 0;
}

// `hid` isn't carried over. What comes from the row is looked up again instead of copied.
Ref<EquipVO> EquipVO::clone() const
{
    const auto copy = make<EquipVO>();
    copy->uid = uid;
    copy->eid = eid;
    copy->pos = pos;
    copy->pop = pop;
    copy->qlv = qlv;
    copy->canEquip = canEquip;
    copy->canCraft = canCraft;
    copy->initData();
    return copy;
}

bool EquipVO::setField(std::string_view name, const Value& value)
{
    static constexpr Field<EquipVO> fields[] = {
        field<&EquipVO::uid>("uid"),   field<&EquipVO::eid>("eid"),           field<&EquipVO::hid>("hid"),
        field<&EquipVO::pos>("pos"),   field<&EquipVO::posType>("posType"),   field<&EquipVO::name>("name"),
        field<&EquipVO::desc>("desc"), field<&EquipVO::pic>("pic"),           field<&EquipVO::lv>("lv"),
        field<&EquipVO::qlv>("qlv"),   field<&EquipVO::canEquip>("canEquip"), field<&EquipVO::canCraft>("canCraft"),
        field<&EquipVO::pop>("pop"),
    };
    return setFieldOf(*this, fields, name, value);
}

} // namespace game
