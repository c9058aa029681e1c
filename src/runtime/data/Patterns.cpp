/*
 * Compiles and runs regular expressions with PCRE2. Copies of a Pattern share one Code, whose
 * match data is written by matches and replaceAll although both are const. So one pattern and its
 * copies must not be matched on two threads at once.
 */
#include "runtime/data/Patterns.h"

// Has to stand before the include, where it selects the functions for 8-bit units.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

namespace rt {

namespace {

constexpr std::size_t kMaxExpression = 4096;

PCRE2_SPTR bytes(std::string_view text) { return reinterpret_cast<PCRE2_SPTR>(text.data()); }

/// One for all patterns: they run one after the other.
pcre2_match_context* bounds()
{
    static pcre2_match_context* const context = [] {
        auto made = pcre2_match_context_create(nullptr);
        pcre2_set_match_limit(made, 200'000);
        pcre2_set_depth_limit(made, 2'000);
        pcre2_set_heap_limit(made, 4'096); // kibibytes
        return made;
    }();
    return context;
}

} // namespace

struct Pattern::Code {
    // Sized from the pattern, so there is room for all its groups.
    explicit Code(pcre2_code* code) : code(code), match(pcre2_match_data_create_from_pattern(code, nullptr)) {}
    ~Code()
    {
        pcre2_match_data_free(match);
        pcre2_code_free(code);
    }
    pcre2_code* code;
    pcre2_match_data* match;
};

std::optional<Pattern> Pattern::compile(std::string_view expression)
{
    if (expression.size() > kMaxExpression)
        return std::nullopt;
    // With PCRE2_UTF an expression that is not valid UTF-8 fails to compile. `$` matches only at
    // the very end, not before a last line break.
    constexpr auto options =
        PCRE2_UTF | PCRE2_CASELESS | PCRE2_ALT_BSUX | PCRE2_MATCH_UNSET_BACKREF | PCRE2_DOLLAR_ENDONLY | PCRE2_NEVER_BACKSLASH_C;
    int error = 0;
    PCRE2_SIZE place = 0;
    pcre2_code* code = pcre2_compile(bytes(expression), expression.size(), options, &error, &place, nullptr);
    if (!code)
        return std::nullopt;
    return Pattern(std::make_shared<Code>(code));
}

std::string Pattern::quote(std::string_view text)
{
    std::string expression;
    for (const char c : text) {
        if (std::string_view("\\^$.|?*+()[]{}").find(c) != std::string_view::npos)
            expression += '\\';
        expression += c;
    }
    return expression;
}

bool Pattern::matches(std::string_view text) const
{
    // An exceeded bound or malformed text gives a negative result too and counts as no match.
    return pcre2_match(code_->code, bytes(text), text.size(), 0, 0, code_->match, bounds()) >= 0;
}

std::string Pattern::replaceAll(std::string_view text, std::string_view replacement) const
{
    // Literal keeps a `$1` in the replacement as it is. With the overflow option a result that
    // doesn't fit reports the length it needs.
    constexpr auto options = PCRE2_SUBSTITUTE_GLOBAL | PCRE2_SUBSTITUTE_LITERAL | PCRE2_SUBSTITUTE_OVERFLOW_LENGTH;
    std::string result(text.size() * 2 + 64, '\0');
    for (int attempt = 0; attempt < 2; ++attempt) {
        PCRE2_SIZE length = result.size();
        const int count =
            pcre2_substitute(code_->code, bytes(text), text.size(), 0, options, code_->match, bounds(), bytes(replacement),
                             replacement.size(), reinterpret_cast<PCRE2_UCHAR*>(result.data()), &length);
        if (count >= 0) {
            result.resize(length);
            return result;
        }
        if (count != PCRE2_ERROR_NOMEMORY)
            break;
        // The needed length includes the closing zero, so the second attempt has room; after
        // success the length comes without it.
        result.resize(length);
    }
    return std::string(text);
}

} // namespace rt
