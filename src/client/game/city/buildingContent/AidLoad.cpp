#include "client/game/city/buildingContent/AidLoad.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "rules/Costs.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr int kLoad = 1, kTax = 2; // fields of the building's effects

double total(const AidLoad::Amounts& amounts) { return std::accumulate(amounts.begin(), amounts.end(), 0.0); }

} // namespace

AidLoad AidLoad::own()
{
    const auto centres = SceneManager::getInstance().buildingManager->getBuildingsById(BuildingID::wangLuoZhongXin);
    if (centres.empty())
        return {};
    const int id = centres[0]->id, level = centres[0]->lv;
    AidLoad load;
    load.resWeight = BuildingManager::getEffect(id, level, kLoad);
    load.taxRate = BuildingManager::getEffect(id, level, kTax);
    return load;
}

int AidLoad::cap() const { return num::saturate(rules::caravanLimit(resWeight, taxRate)); }
double AidLoad::arriving(const Amounts& sent) const { return total(sent) * (1 - taxRate); }
double AidLoad::tax(const Amounts& sent) const { return total(sent) * taxRate; }

void AidLoad::makeRoom(Amounts& amounts, std::size_t chosen) const
{
    double others = total(amounts) - amounts[chosen];
    double room = std::max(0, cap() - amounts[chosen]);
    if (others <= room)
        return;
    // Each takes its part of what is left, so that rounding neither adds nor loses anything.
    for (std::size_t i = 0; i < amounts.size(); ++i) {
        if (i == chosen || amounts[i] == 0)
            continue;
        const double share = std::round(room * amounts[i] / others);
        others -= amounts[i];
        room -= share;
        amounts[i] = static_cast<int>(share);
    }
}

} // namespace game
