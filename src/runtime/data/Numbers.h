#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Cutting, rounding and showing numbers: the one set that all code uses.
namespace rt::num {

std::uint32_t toUint(double n); ///< as toInt, unsigned
/// Towards zero, wrapped to 32 bits; NaN and infinity give 0.
inline std::int32_t toInt(double n)
{
    if (n > -2147483649.0 && n < 2147483648.0)
        return static_cast<std::int32_t>(n);
    return static_cast<std::int32_t>(toUint(n));
}
std::int64_t toInt64(double n);  ///< towards zero, saturated
std::int32_t saturate(double n); ///< towards zero; what is too large stops at the end of the range
/// Adds up what others have sent: the sum stops at the end of the range.
template <class... Ints> std::int32_t sum(Ints... n) { return saturate((static_cast<double>(n) + ...)); }

/// The whole part. A number that only binary rounding keeps from being whole counts as whole: 0.29 * 100 is 29.
double whole(double n);
std::string percent(double part);   ///< cut to whole ones: 0.29 gives "29%"
std::string percentUp(double part); ///< a begun one counts: 0.07 gives "7%", 0.071 gives "8%"

double parse(std::string_view text);             ///< leading and trailing blanks allowed; "" 0, unreadable NaN
std::int32_t parseDigits(std::string_view text); ///< digits only; a number too long saturates, others give 0
double roundUpThousandth(double n);              ///< 750 / 640 gives 1.172
double round(double n);                          ///< nearest, halves away from zero
std::string fixed(double n, int decimals);       ///< halves away from zero: fixed(1.25, 1) is "1.3"
std::string shortest(double n);                  ///< whole numbers without fraction, "NaN", "Infinity"
std::string withCommas(double n);                ///< whole part with thousands commas

} // namespace rt::num
