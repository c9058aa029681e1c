/*
 * Replaces the sums in a table cell by their results. fillFormulas cuts the cell at its braces and
 * hands each inner text to workOut, which picks the form of the result by its first sign and lets
 * Sum do the reckoning. Sum reads the text once from left to right, one method for each rank of
 * operator, all moving the same place_.
 */
#include "Formula.h"

#include <cctype>
#include <charconv>
#include <cmath>
#include <stdexcept>

#include "runtime/data/Numbers.h"

namespace {

// Rounds to a count of leading digits: 1234.5 with 3 digits has a scale of 0.1, becomes 123 and
// then 1230.
double keepDigits(double x, int digits)
{
    // The logarithm of 0 is minus infinity, which would turn the result into NaN.
    if (x == 0 || !std::isfinite(x))
        return x;
    const double scale = std::pow(10, digits - 1 - std::floor(std::log10(std::fabs(x))));
    return std::round(x * scale) / scale;
}

/// Numbers, counts and brackets with + - * / ^, by the usual precedence.
class Sum {
public:
    // Keeps only a view and a reference, so the text and the counts must outlive the Sum.
    Sum(std::string_view text, const Counts& counts) : text_(text), counts_(counts) {}

    double value()
    {
        // Anything left after a full sum, as in "2 3", is an error.
        const double result = terms();
        if (peek())
            fail();
        return result;
    }

private:
    double terms()
    {
        double left = factors();
        while (true) {
            if (take('+'))
                left += factors();
            else if (take('-'))
                left -= factors();
            else
                return left;
        }
    }

    double factors()
    {
        // Looping keeps equal ranks going from the left: 8/4/2 gives 1.
        double left = power();
        while (true) {
            if (take('*'))
                left *= power();
            else if (take('/'))
                left /= power();
            else
                return left;
        }
    }

    double power()
    {
        const double base = atom();
        // Calling itself for the exponent groups from the right: 2^3^2 is 2^9, or 512.
        return take('^') ? std::pow(base, power()) : base;
    }

    double atom()
    {
        if (take('-'))
            return -atom();
        if (take('(')) {
            const double inner = terms();
            if (!take(')'))
                fail();
            return inner;
        }
        return std::isalpha(static_cast<unsigned char>(peek())) ? named() : number();
    }

    double named()
    {
        std::string name;
        // Reads the text directly because peek would skip blanks and join "n r" into one name.
        while (std::isalpha(static_cast<unsigned char>(place_ < text_.size() ? text_[place_] : 0)))
            name += text_[place_++];
        if (name == "n")
            return counts_.n;
        if (name == "r")
            return counts_.r;
        if (name == "id")
            return counts_.id;
        // The bracket is only looked at here, as atom takes it. The small addition saves results
        // just under a whole number: 0.29*100 comes out as 28.999999999999996 but must give 29.
        if (name == "floor" && peek() == '(')
            return std::floor(atom() + 1e-9);
        fail();
    }

    double number()
    {
        double result = 0;
        // from_chars does not skip blanks; the peek calls in atom have done so already.
        const auto [end, error] = std::from_chars(text_.data() + place_, text_.data() + text_.size(), result);
        if (error != std::errc())
            fail();
        place_ = static_cast<std::size_t>(end - text_.data());
        return result;
    }

    char peek()
    {
        while (place_ < text_.size() && text_[place_] == ' ')
            ++place_;
        // The 0 at the end matches no sign, so every loop above stops there.
        return place_ < text_.size() ? text_[place_] : 0;
    }

    bool take(char wanted)
    {
        if (peek() != wanted)
            return false;
        ++place_;
        return true;
    }

    [[noreturn]] void fail() { throw std::runtime_error("cannot work out {" + std::string(text_) + "}"); }

    std::string_view text_;
    const Counts& counts_;
    std::size_t place_ = 0;
};

/// Places such as {0} are filled by the game, not here.
bool isPlaceholder(std::string_view inner) { return !inner.empty() && inner.find_first_not_of("0123456789") == inner.npos; }

constexpr int kLevels = 21;

std::string workOut(std::string_view sum, Counts counts)
{
    if (sum.starts_with(';')) {
        std::string levels;
        // The copy of counts is changed freely here, and the rest goes through workOut again, so
        // "~" may follow ";". {;n*10} gives 10;20 and so on up to 210.
        for (counts.n = 1; counts.n <= kLevels; ++counts.n)
            levels += (counts.n > 1 ? ";" : "") + workOut(sum.substr(1), counts);
        return levels;
    }
    // Twelve digits hide the noise of binary fractions: 0.1+0.2 gives 0.3.
    if (!sum.starts_with('~'))
        return rt::num::shortest(keepDigits(Sum(sum, counts).value(), 12));
    const double value = keepDigits(Sum(sum.substr(1), counts).value(), 3);
    // From 10 upwards no fraction is shown: 1.234 gives 1.23, but 12.34 gives 12.
    return rt::num::shortest(std::fabs(value) < 10 ? value : std::round(value));
}

} // namespace

std::string fillFormulas(std::string_view cell, const Counts& counts)
{
    std::string result;
    while (!cell.empty()) {
        const std::size_t open = cell.find('{');
        const std::size_t close = cell.find('}', open);
        // Without a brace, open is npos and this takes the whole rest.
        result += cell.substr(0, open);
        if (open == cell.npos || close == cell.npos)
            break;
        const std::string_view inner = cell.substr(open + 1, close - open - 1);
        result += isPlaceholder(inner) ? std::string(cell.substr(open, close - open + 1)) : workOut(inner, counts);
        cell.remove_prefix(close + 1);
    }
    return result;
}
