/*
 * Turns markup with HTML-like tags and entities into plain text and a list of styled spans. Reader
 * walks through the input once: tags and entities are taken whole, and whatever can't be read as
 * one is copied as text. A tag opens a span at the present end of the text, and its closing tag,
 * or the end of the input, sets where the span ends. Paragraph ends are only noted, and become a
 * line break when more text follows.
 */
#include "runtime/display/Markup.h"

#include <algorithm>
#include <cctype>
#include <charconv>

#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace rt {
namespace {

constexpr double kLargestSize = 200;

struct Tag {
    std::string name; ///< lower case
    // Points into the markup, which has to outlive the tag.
    std::string_view attributes;
    bool closing = false;
};

Tag readTag(std::string_view inside)
{
    Tag tag;
    if (inside.starts_with('/')) {
        tag.closing = true;
        inside.remove_prefix(1);
    }
    // The slash ends a name too, so "br/" is read as "br".
    const std::size_t end = std::min(inside.find_first_of(" \t\r\n/"), inside.size());
    tag.name = text::lower(inside.substr(0, end));
    tag.attributes = inside.substr(end);
    return tag;
}

// The value comes back in lower case, as the whole list is lowered for the search. A missing
// attribute and an empty one both give an empty string.
std::string attribute(const Tag& tag, std::string_view name)
{
    const std::string all = text::lower(tag.attributes);
    std::size_t at = 0;
    while ((at = all.find(name, at)) != std::string::npos) {
        // The name must follow a space or a quote, so that looking for "color" passes over
        // "bgcolor".
        const bool starts = at > 0 && std::string_view(" \t\r\n\"'").find(all[at - 1]) != std::string_view::npos;
        at = std::min(all.find_first_not_of(" \t\r\n", at + name.size()), all.size());
        if (!starts || at == all.size() || all[at] != '=')
            continue;
        const std::size_t value = all.find_first_not_of(" \t\r\n", at + 1);
        if (value == std::string::npos)
            return {};
        const char quote = all[value];
        // If the closing quote is missing, find() gives npos, the length becomes huge, and
        // substr() takes all the rest.
        if (quote == '"' || quote == '\'')
            return all.substr(value + 1, all.find(quote, value + 1) - value - 1);
        return all.substr(value, all.find_first_of(" \t\r\n/", value) - value);
    }
    return {};
}

/// Six hex digits, with or without "#" or "0x"; anything else is no colour.
std::optional<std::uint32_t> readColor(std::string_view value)
{
    if (value.starts_with('#'))
        value.remove_prefix(1);
    else if (value.starts_with("0x"))
        value.remove_prefix(2);
    std::uint32_t color = 0;
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), color, 16);
    // Checking the end as well refuses values such as "12zz56", of which from_chars would read
    // only the beginning.
    if (value.size() != 6 || error != std::errc() || end != value.data() + value.size())
        return {};
    return color;
}

std::string utf8(std::uint32_t code)
{
    // Zero, surrogates and numbers beyond Unicode become the replacement character U+FFFD.
    if (code == 0 || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000))
        return "\xEF\xBF\xBD";
    const auto tail = [&](int shift) { return static_cast<char>(0x80 | (code >> shift & 0x3F)); };
    if (code < 0x80)
        return {static_cast<char>(code)};
    if (code < 0x800)
        return {static_cast<char>(0xC0 | code >> 6), tail(0)};
    // For 0x20AC the three bytes are E2, 82 and AC.
    if (code < 0x10000)
        return {static_cast<char>(0xE0 | code >> 12), tail(6), tail(0)};
    return {static_cast<char>(0xF0 | code >> 18), tail(12), tail(6), tail(0)};
}

/// The text that an entity stands for; empty for an unknown one.
std::string readEntity(std::string_view name)
{
    static constexpr std::pair<std::string_view, std::string_view> known[] = {
        {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"apos", "'"}, {"nbsp", "\xC2\xA0"}};
    for (const auto& [entity, text] : known)
        if (entity == name)
            return std::string(text);
    if (!name.starts_with('#') || name.size() < 2)
        return {};
    name.remove_prefix(1);
    const bool hex = name.front() == 'x' || name.front() == 'X';
    if (hex)
        name.remove_prefix(1);
    std::uint32_t code = 0;
    const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), code, hex ? 16 : 10);
    // "#65" and "#x41" both give "A". Stray characters, missing digits or an overflow give an
    // empty string, and the entity then stays in the text as written.
    return error == std::errc() && end == name.data() + name.size() ? utf8(code) : std::string();
}

// Good for one read() only, since the result is moved out at the end.
class Reader {
public:
    MarkedText read(std::string_view markup)
    {
        while (!markup.empty()) {
            std::size_t taken = 0;
            if (markup.front() == '<')
                taken = takeTag(markup);
            else if (markup.front() == '&')
                taken = takeEntity(markup);
            // Taking at least one byte here makes sure that the loop comes to its end.
            if (taken == 0) {
                put(markup.substr(0, 1));
                taken = 1;
            }
            markup.remove_prefix(taken);
        }
        while (!open_.empty())
            close(open_.size() - 1);
        // Drops spans around no text, and those that close() has marked with an end of 0.
        std::erase_if(result_.spans, [](const TextSpan& span) { return span.to <= span.from; });
        return std::move(result_);
    }

private:
    struct Open {
        std::string name;
        // An index and not a pointer, because the list of spans may move as it grows. It holds
        // since no span is removed before the end of read().
        std::size_t span;
    };

    void put(std::string_view text)
    {
        // "<p>One</p><p>Two</p>" becomes "One\nTwo": several paragraph ends in a row make one
        // break, and there is none before the first text or after the last.
        if (paragraphEnded_)
            result_.text += '\n';
        paragraphEnded_ = false;
        result_.text += text;
    }

    void endParagraph() { paragraphEnded_ = !result_.text.empty(); }

    std::size_t takeEntity(std::string_view markup)
    {
        // The semicolon has to be near, so that a plain "&" isn't joined to one far behind it.
        const std::size_t end = markup.substr(0, 12).find(';');
        if (end == std::string_view::npos)
            return 0;
        const std::string text = readEntity(markup.substr(1, end - 1));
        if (text.empty())
            return 0;
        put(text);
        return end + 1;
    }

    std::size_t takeTag(std::string_view markup)
    {
        const std::size_t end = markup.find('>');
        // Keeps "a < b" as text. The cast is needed because isalpha() is undefined for negative
        // values.
        const bool isTag = markup.size() > 1 && (std::isalpha(static_cast<unsigned char>(markup[1])) || markup[1] == '/');
        if (end == std::string_view::npos || !isTag)
            return 0;
        const Tag tag = readTag(markup.substr(1, end - 1));
        if (tag.name == "br")
            put("\n");
        else if (tag.name == "p" || tag.name == "li")
            endParagraph();
        else if (tag.closing)
            closeNamed(tag.name);
        else
            begin(tag);
        // Comes after endParagraph(), so the pending break is written before the bullet.
        if (tag.name == "li" && !tag.closing)
            put("• ");
        return end + 1;
    }

    void begin(const Tag& tag)
    {
        TextSpan span;
        // Counts the break that is still to be written: after "One</p>" a span starts at 4, where
        // the next text will be, and not at 3.
        span.from = result_.text.size() + paragraphEnded_;
        span.bold = tag.name == "b";
        span.italic = tag.name == "i";
        span.underline = tag.name == "u";
        if (tag.name == "font") {
            span.color = readColor(attribute(tag, "color"));
            const double size = num::parse(attribute(tag, "size"));
            if (size > 0)
                span.size = std::min(size, kLargestSize);
        }
        open_.push_back({tag.name, result_.spans.size()});
        result_.spans.push_back(span); // outer ones first, so that the inner ones win
    }

    void closeNamed(const std::string& name)
    {
        // Goes from the innermost tag outwards. Tags opened inside the closed one stay open, and a
        // closing tag without a partner does nothing.
        for (std::size_t i = open_.size(); i-- > 0;)
            if (open_[i].name == name)
                return close(i);
    }

    void close(std::size_t index)
    {
        TextSpan& span = result_.spans[open_[index].span];
        const bool shows = span.color || span.size || span.bold || span.italic || span.underline;
        // Unknown tags get a span too, so that their closing tags find a partner; as it has no
        // style, the 0 has it removed later.
        span.to = shows ? result_.text.size() : 0;
        open_.erase(open_.begin() + static_cast<std::ptrdiff_t>(index));
    }

    MarkedText result_;
    std::vector<Open> open_;
    bool paragraphEnded_ = false;
};

} // namespace

MarkedText readMarkup(std::string_view markup) { return Reader().read(markup); }

} // namespace rt
