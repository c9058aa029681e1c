#pragma once

#include <string_view>

namespace rules {

/// Whether a name is made of words with one blank between them. Wide blanks are none that a name may have.
inline bool hasSingleBlanks(std::string_view name)
{
    return !name.starts_with(' ') && !name.ends_with(' ') && name.find("  ") == name.npos && name.find("\u3000") == name.npos;
}

} // namespace rules
