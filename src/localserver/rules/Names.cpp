#include "localserver/rules/Names.h"

#include <algorithm>

#include "runtime/data/Text.h"

namespace server::names {

std::string oneLine(std::string text)
{
    for (const char* separator : {"\u0085", "\u2028", "\u2029"})
        text = rt::text::replaceAll(std::move(text), separator, " ");
    std::replace_if(
        text.begin(), text.end(), [](char c) { return (c >= 0 && c < ' ') || c == '\x7F'; }, ' ');
    return text;
}

std::string seen(std::string text)
{
    if (std::all_of(text.begin(), text.end(), [](char c) { return c >= ' ' && c < '\x7F'; })) // most names
        return rt::text::lower(rt::text::trim(text));
    for (const char* blank : {"\u00A0", "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007", "\u2008",
                              "\u2009", "\u200A", "\u202F", "\u205F", "\u2800", "\u3000", "\u3164"})
        text = rt::text::replaceAll(std::move(text), blank, " ");
    for (const char* mark : {"\u00AD", "\u034F", "\u061C", "\u115F", "\u1160", "\u180E", "\u200B", "\u200C", "\u200D",
                             "\u200E", "\u200F", "\u202A", "\u202B", "\u202C", "\u202D", "\u202E", "\u2060", "\u2061",
                             "\u2062", "\u2063", "\u2064", "\u2066", "\u2067", "\u2068", "\u2069", "\uFE0F", "\uFEFF"})
        text = rt::text::replaceAll(std::move(text), mark, "");
    return rt::text::lower(rt::text::trim(oneLine(std::move(text))));
}

} // namespace server::names
