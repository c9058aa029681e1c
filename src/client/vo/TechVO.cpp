/*
 * Fills a research item from server values by name and from its table row. `id` must be set before
 * `initData`, which overwrites name, category, text, icon and cell but leaves level and state
 * alone.
 */
#include "client/vo/TechVO.h"

#include "client/vo/record/Records.h"

namespace game {

const RTechUpdate* TechVO::rTech() const { return RTechUpdate::get(id); }

const RTechCondition* TechVO::rTechCon() const { return RTechCondition::get(id); }

void TechVO::initData()
{
    // With no id or no row, the fields keep what they had.
    const RTechUpdate* row = id ? rTech() : nullptr;
    if (!row)
        return;
    name = row->name();
    type = row->type();
    desc = row->desc();
    icon = row->icon();
    // The position is a list of two: column first, then row.
    x = row->position()[0].toInt();
    y = row->position()[1].toInt();
}

bool TechVO::setField(std::string_view name, const Value& value)
{
    static constexpr Field<TechVO> fields[] = {
        field<&TechVO::id>("id"),       field<&TechVO::type>("type"), field<&TechVO::isUnlock>("isUnlock"),
        field<&TechVO::lv>("lv"),       field<&TechVO::name>("name"), field<&TechVO::desc>("desc"),
        field<&TechVO::state>("state"), field<&TechVO::icon>("icon"), field<&TechVO::x>("x"),
        field<&TechVO::y>("y"),
    };
    return setFieldOf(*this, fields, name, value);
}

} // namespace game
