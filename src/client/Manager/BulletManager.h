#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/BulletVO.h"
#include "rules/Figures.h"

namespace game {

class HeroVO;

using rules::Troops;

/// Troop units at home, and what they can do on a march.
class BulletManager : public BaseManager {
public:
    static constexpr const char* BULLETS_UPDATE_EVENT = "bulletsUpdateEvent";

    std::vector<Ref<BulletVO>> bullets;                  ///< kinds of which the player has any
    std::map<std::int32_t, std::uint32_t> buttleDataDic; ///< count of every kind

    void reset() override;

    /// Replaces the units at home by a server list of `id` and `count`; without one nothing changes.
    void setBullets(const Value& list);
    // Of all troops: at home, on the march and camped outside.
    int getAllBulletNum() const;
    int getAllLoad() const;
    int getFoodDeplete() const; ///< an hour

    // Marches. The hero may be null.
    /// What the pace of the slowest unit adds to the speed; nothing without units.
    static double getSpeedShare(const Troops& troops);
    /// Seconds from the player's base to a tile.
    int getMarchTime(double speedShare, const HeroVO* hero, int x, int y) const;
    /// What they can carry home.
    double getMarchLoad(const Troops& troops, const HeroVO* hero) const;

    /// The picture file of a type of troops (1) or traps.
    static std::string getBulletTrapIcon(int kind, int icon);
    /// Marks the vehicle plants as idle while nothing is produced.
    void checkAmmoIdle();

private:
    Troops allTroops() const;
};

} // namespace game
