/*
 * Translates message heads between names and numbers by searching the table from heads.inc. A
 * number may stand there under several names: headOf accepts any of them, or digits, and nameOf
 * joins them all, falling back to digits for a number without a name.
 */
#include "Heads.h"

#include "runtime/data/Numbers.h"

namespace pilot {
namespace {

struct Head {
    std::string_view name;
    int number;
};
constexpr Head kHeads[] = {
#include "heads.inc"
};

} // namespace

int headOf(std::string_view text)
{
    for (const Head& head : kHeads)
        if (head.name == text)
            return head.number;
    return rt::num::parseDigits(text);
}

std::string nameOf(int number)
{
    std::string names;
    for (const Head& head : kHeads)
        if (head.number == number)
            names += (names.empty() ? "" : "/") + std::string(head.name);
    return names.empty() ? std::to_string(number) : names;
}

} // namespace pilot
