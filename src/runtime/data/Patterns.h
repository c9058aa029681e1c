#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace rt {

/// A regular expression, compiled once. It ignores letter case and knows Unicode. Steps, memory and
/// nesting of a match are bounded, since patterns come from downloaded word lists.
class Pattern {
public:
    /// Nothing for an expression that can't be read.
    static std::optional<Pattern> compile(std::string_view expression);
    /// The expression that matches just this text.
    static std::string quote(std::string_view text);

    bool matches(std::string_view text) const;
    /// Every match replaced by the text as it stands. A match that exceeds its bounds changes nothing.
    std::string replaceAll(std::string_view text, std::string_view replacement) const;

private:
    struct Code;
    explicit Pattern(std::shared_ptr<Code> code) : code_(std::move(code)) {}

    std::shared_ptr<Code> code_;
};

} // namespace rt
