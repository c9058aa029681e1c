/*
 * Converts doubles to fixed-width integers and to text, and reads them back from text. Integers
 * either wrap, as in toUint, or stop at the end of the range, as in toInt64 and saturate. Text
 * rests on shortest: percent and percentUp call it after making the number whole, and fixed falls
 * back on it for what it can't lay out.
 */
#include "runtime/data/Numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <optional>

namespace rt::num {

namespace {

constexpr double kWord = 4294967296.0;

/// The nearest whole number, where binary rounding alone may have kept `n` from it.
std::optional<double> wholeAt(double n)
{
    // The tolerance grows with the number: 0.29 * 100 is 28.999999999999996, about 4e-15 off 29
    // where 2.9e-11 is allowed. For infinity the difference is NaN and the test fails.
    const double nearest = std::round(n);
    return std::abs(n - nearest) <= 1e-12 * std::abs(n) ? std::optional(nearest) : std::nullopt;
}

std::string_view trimmed(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n\f\v";
    const auto first = text.find_first_not_of(blanks);
    return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

/// `1e-07` as `1e-7`.
std::string scientific(double n)
{
    char buffer[32];
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, n, std::chars_format::scientific).ptr;
    std::string text(buffer, end);
    // Skips the e and its sign. to_chars writes at least two exponent digits, so one leading zero
    // is the most there can be.
    const auto exponent = text.find('e') + 2;
    if (text[exponent] == '0')
        text.erase(exponent, 1);
    return text;
}

} // namespace

std::uint32_t toUint(double n)
{
    if (n >= 0 && n < kWord)
        return static_cast<std::uint32_t>(n);
    if (!std::isfinite(n))
        return 0;
    // Cut before wrapping, or -0.5 would end at 4294967295 instead of 0. The remainder keeps the
    // sign of n, so -1 needs one turn added.
    const double rest = std::fmod(std::trunc(n), kWord);
    return static_cast<std::uint32_t>(rest < 0 ? rest + kWord : rest);
}

std::int64_t toInt64(double n)
{
    using Limits = std::numeric_limits<std::int64_t>;
    if (std::isnan(n))
        return 0;
    // This bound is exact as a double while the largest int64 isn't. Testing it first keeps the
    // cast below within range.
    if (n >= 9223372036854775808.0)
        return Limits::max();
    return n <= -9223372036854775808.0 ? Limits::min() : static_cast<std::int64_t>(n);
}

std::int32_t saturate(double n)
{
    using Limits = std::numeric_limits<std::int32_t>;
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(toInt64(n), Limits::min(), Limits::max()));
}

double whole(double n) { return wholeAt(n).value_or(std::trunc(n)); }

std::string percent(double part) { return shortest(whole(part * 100)) + "%"; }
// 0.07 * 100 comes out as 7.000000000000001, which ceil alone would raise to 8.
std::string percentUp(double part) { return shortest(wholeAt(part * 100).value_or(std::ceil(part * 100))) + "%"; }

double parse(std::string_view text)
{
    text = trimmed(text);
    if (text.empty())
        return 0;
    // from_chars takes no plus, so the sign is cut off by hand. The rest must start with a digit
    // or a point, which turns down a second sign and the "inf" that from_chars would read.
    const bool negative = text.front() == '-';
    if (negative || text.front() == '+')
        text.remove_prefix(1);
    double n = std::nan("");
    if (text == "Infinity") {
        n = std::numeric_limits<double>::infinity();
    } else if (!text.empty() && (text.front() == '.' || (text.front() >= '0' && text.front() <= '9'))) {
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), n);
        if (end != text.data() + text.size())
            return std::nan("");
        if (error == std::errc::result_out_of_range)
            n = text.find("e-") == text.npos && text.find("E-") == text.npos && text.front() != '.' && text.substr(0, 2) != "0."
                    ? std::numeric_limits<double>::infinity()
                    : 0;
    }
    return negative ? -n : n;
}

std::int32_t parseDigits(std::string_view text)
{
    std::int32_t n = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), n);
    // from_chars would accept a minus, hence the test. A number too long is still read to its end,
    // so it gets past here and saturates below.
    if (text.empty() || text.front() == '-' || end != text.data() + text.size())
        return 0;
    return error == std::errc::result_out_of_range ? std::numeric_limits<std::int32_t>::max() : n;
}

double roundUpThousandth(double n) { return std::ceil(n * 1000) / 1000; }

double round(double n) { return std::round(n); }

std::string fixed(double n, int decimals)
{
    if (!std::isfinite(n) || std::abs(n) >= 1e21)
        return shortest(n);
    // Halves are judged on the number as people see it: 1.005 counts as a half although its bits lie below.
    decimals = decimals < 0 ? 0 : decimals > 20 ? 20 : decimals;
    char buffer[400];
    auto end = std::to_chars(buffer, buffer + sizeof buffer, std::abs(n), std::chars_format::fixed).ptr;
    std::string digits(buffer, end);
    auto point = digits.find('.');
    if (point == digits.npos) {
        point = digits.size();
        digits += '.';
    }
    const std::size_t length = point + 1 + static_cast<std::size_t>(decimals);
    const bool up = digits.size() > length && digits[length] >= '5';
    digits.resize(length, '0');
    // Carries to the left across the point: 9.995 with two decimals is cut to 9.99, turns to 0.00
    // and gets a 1 in front, 10.00.
    if (up) {
        std::size_t i = digits.size();
        while (i > 0) {
            char& c = digits[--i];
            if (c == '.')
                continue;
            if (c != '9') {
                ++c;
                break;
            }
            c = '0';
            if (i == 0)
                digits.insert(0, 1, '1');
        }
    }
    if (decimals == 0)
        digits.pop_back();
    // What was rounded to nothing loses its minus: -0.001 with two decimals is "0.00".
    const bool zero = digits.find_first_not_of("0.") == digits.npos;
    return n < 0 && !zero ? '-' + digits : digits;
}

std::string shortest(double n)
{
    if (std::isnan(n))
        return "NaN";
    if (std::isinf(n))
        return n < 0 ? "-Infinity" : "Infinity";
    if (n == 0)
        return "0";
    if (std::abs(n) < 1e-6 || std::abs(n) >= 1e21)
        return scientific(n);
    char buffer[64];
    return std::string(buffer, std::to_chars(buffer, buffer + sizeof buffer, n, std::chars_format::fixed).ptr);
}

std::string withCommas(double n)
{
    std::string text = fixed(std::trunc(n), 0);
    if (!std::isfinite(n) || std::abs(n) >= 1e21)
        return text;
    const std::size_t first = text.front() == '-' ? 1 : 0;
    // Stops while more than three digits are left in front, so that no comma leads: -1234567
    // becomes -1234,567 and then -1,234,567.
    for (std::size_t i = text.size(); i > first + 3;)
        text.insert(i -= 3, 1, ',');
    return text;
}

} // namespace rt::num
