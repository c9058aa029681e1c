/*
 * Fills a crafting material from server values by name, and from the table row of its `id`, which
 * must be set before `initData`.
 */
#include "client/vo/MaterialVO.h"

#include "client/vo/record/Records.h"

namespace game {

void MaterialVO::initData()
{
    // An unknown id gives the empty row, so the name becomes empty and the icon 0.
    const RComponent& row = RComponent::get(id);
    name = row.name();
    icon = row.icon();
}

bool MaterialVO::setField(std::string_view name, const Value& value)
{
    static constexpr Field<MaterialVO> fields[] = {
        field<&MaterialVO::uid>("uid"),         field<&MaterialVO::id>("id"),
        field<&MaterialVO::count>("count"),     field<&MaterialVO::needCount>("needCount"),
        field<&MaterialVO::name>("name"),       field<&MaterialVO::icon>("icon"),
        field<&MaterialVO::quality>("quality"), field<&MaterialVO::qualityRequire>("qualityRequire"),
        field<&MaterialVO::flag>("flag"),
    };
    return setFieldOf(*this, fields, name, value);
}

} // namespace game
