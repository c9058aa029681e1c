/*
 * Cleans texts that players write and compares names as a reader would. visible strips what can't
 * be seen and is the first step of both seen and skeleton. seen then only evens out the case,
 * while skeleton also maps lookalike letters to one form through ICU. alike combines the two, from
 * the strict to the loose comparison.
 */
#include "localserver/rules/Names.h"

#include <algorithm>
#include <memory>

#include <unicode/locid.h>
#include <unicode/normalizer2.h>
#include <unicode/unistr.h>
#include <unicode/uspoof.h>

#include "runtime/data/Text.h"

namespace server::names {

std::string oneLine(std::string text)
{
    // These separators take several bytes in UTF-8, so the loop over single bytes below can't find
    // them.
    for (const char* separator : {"\u0085", "\u2028", "\u2029"})
        text = rt::text::replaceAll(std::move(text), separator, " ");
    // Where char is signed, the bytes of other scripts are negative; without the test for c >= 0
    // they would all become blanks.
    std::replace_if(
        text.begin(), text.end(), [](char c) { return (c >= 0 && c < ' ') || c == '\x7F'; }, ' ');
    return text;
}

namespace {

/// Without marks that nobody sees, and blanks around.
std::string visible(std::string text)
{
    if (isPlain(text)) // most names
        return rt::text::trim(text);
    // Wide and odd blanks become plain ones, so that two words stay apart, while the marks below
    // vanish without a trace.
    for (const char* blank : {"\u00A0", "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007", "\u2008",
                              "\u2009", "\u200A", "\u202F", "\u205F", "\u2800", "\u3000", "\u3164"})
        text = rt::text::replaceAll(std::move(text), blank, " ");
    for (const char* mark : {"\u00AD", "\u034F", "\u061C", "\u115F", "\u1160", "\u180E", "\u200B", "\u200C", "\u200D",
                             "\u200E", "\u200F", "\u202A", "\u202B", "\u202C", "\u202D", "\u202E", "\u2060", "\u2061",
                             "\u2062", "\u2063", "\u2064", "\u2066", "\u2067", "\u2068", "\u2069", "\uFE0F", "\uFEFF"})
        text = rt::text::replaceAll(std::move(text), mark, "");
    // Trimming comes last, because the replacements may have left blanks at either end.
    return rt::text::trim(oneLine(std::move(text)));
}

// Falls back to the given text if ICU reports an error. The checker is opened once and kept for
// all calls.
icu::UnicodeString skeletonOf(const icu::UnicodeString& text)
{
    UErrorCode error = U_ZERO_ERROR;
    static const std::unique_ptr<USpoofChecker, decltype(&uspoof_close)> checker(uspoof_open(&error), &uspoof_close);
    icu::UnicodeString found;
    uspoof_getSkeletonUnicodeString(checker.get(), 0, text, found, &error);
    return U_SUCCESS(error) ? found : text;
}

} // namespace

bool isPlain(std::string_view text)
{
    // Bytes of other scripts fail this whether char is signed or not. An empty text is plain.
    return std::all_of(text.begin(), text.end(), [](char c) { return c >= ' ' && c < '\x7F'; });
}

std::string seen(std::string text)
{
    text = visible(std::move(text));
    if (isPlain(text))
        return rt::text::lower(text);
    std::string small;
    return icu::UnicodeString::fromUTF8(text).toLower(icu::Locale::getRoot()).toUTF8String(small);
}

std::string skeleton(std::string text)
{
    const auto given = icu::UnicodeString::fromUTF8(visible(std::move(text)));
    UErrorCode error = U_ZERO_ERROR;
    const icu::Normalizer2* const normalizer = icu::Normalizer2::getNFKCInstance(error);
    const icu::UnicodeString whole = U_SUCCESS(error) ? normalizer->normalize(given, error) : given;
    // Some letters look like others when they are large, some when they are small.
    icu::UnicodeString found = skeletonOf(skeletonOf(whole).toLower(icu::Locale::getRoot()));
    // Both sides of a comparison pass through here, so a real i becomes an l as well and still
    // matches itself.
    found.findAndReplace("i", "l"); // a large i is read as an l
    std::string bytes;
    return found.toUTF8String(bytes);
}

bool alike(const std::string& one, const std::string& other)
{
    // Skeletons are compared only if at least one name isn't plain. Two names with nothing visible
    // are alike, since both are seen as empty.
    return seen(one) == seen(other) || (!(isPlain(one) && isPlain(other)) && skeleton(one) == skeleton(other));
}

} // namespace server::names
