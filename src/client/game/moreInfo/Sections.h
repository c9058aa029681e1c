#pragma once

#include <string>

#include "client/utils/Utils.h"
#include "runtime/data/Value.h"

namespace game {

/// The sections of a help topic, as `BaseMoreInfoCell::update` takes them. All fields of its row but id and title are
/// headings, lists of pictures (columns that begin with `pictures`) and texts in turn.
template <class Topic> Value sectionsOf(const Topic& topic, const std::string& pictures)
{
    Value sections = Value::list();
    const int count = (static_cast<int>(topic.getData().size()) - 2) / 3;
    for (int i = 0; i < count; ++i) {
        const std::string number = std::to_string(i);
        const Value listed = topic.column(pictures + number);
        Value ids = Value::list();
        if (!listed.toText().empty())
            for (const std::string& id : Utils::fields(listed))
                ids.push(id);
        sections.push(
            Value::object({{"sub", topic.column("sub_" + number)}, {"image", ids}, {"des", topic.column("desc_" + number)}}));
    }
    return sections;
}

} // namespace game
