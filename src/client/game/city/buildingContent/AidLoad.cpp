/*
 * Works out how much aid may leave at once, how much of it arrives after tax, and how the other
 * amounts shrink to make room for a chosen one.
 */
#include "client/game/city/buildingContent/AidLoad.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "client/Manager/PlayerFigures.h"
#include "client/Using.h"
#include "rules/Limits.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

double total(const AidLoad::Amounts& amounts) { return std::accumulate(amounts.begin(), amounts.end(), 0.0); }

} // namespace

AidLoad AidLoad::own()
{
    const auto [load, tax] = rules::caravanTerms(PlayerFigures());
    AidLoad own;
    own.resWeight = load;
    own.taxRate = tax;
    return own;
}

int AidLoad::cap() const { return num::saturate(rules::caravanLimit({resWeight, taxRate})); }
// With 1000 sent at a rate of 0.2, 800 arrive and tax() gives the other 200.
double AidLoad::arriving(const Amounts& sent) const { return total(sent) * (1 - taxRate); }
double AidLoad::tax(const Amounts& sent) const { return total(sent) * taxRate; }

// With a cap of 100, 40 chosen and others of 50 and 40, room is 60: the first gets round(60 * 50 /
// 90) = 33, the second the remaining 27, and the sum is exactly 100.
void AidLoad::makeRoom(Amounts& amounts, std::size_t chosen) const
{
    double others = total(amounts) - amounts[chosen];
    // A chosen amount above the cap leaves no room, so the others drop to 0; the chosen one itself
    // is not cut here.
    double room = std::max(0, cap() - amounts[chosen]);
    if (others <= room)
        return;
    // Each takes its part of what is left, so that rounding neither adds nor loses anything.
    for (std::size_t i = 0; i < amounts.size(); ++i) {
        // Zeros must be skipped: after the last filled amount `others` is 0, and 0 / 0 would give
        // NaN.
        if (i == chosen || amounts[i] == 0)
            continue;
        const double share = std::round(room * amounts[i] / others);
        others -= amounts[i];
        room -= share;
        amounts[i] = static_cast<int>(share);
    }
}

} // namespace game
