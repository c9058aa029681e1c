#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "client/core/BaseManager.h"
#include "client/vo/HeroVO.h"

namespace game {

/// Hero training. It has two slots; the second is for VIPs.
class ExploreManager : public BaseManager {
public:
    static constexpr const char* SLOT_CHANGE = "slotChange"; ///< data: `id` and `isFree`
    static constexpr int EXPLORE_IN_1 = 1;                   ///< the slots
    static constexpr int EXPLORE_IN_2 = 2;
    static constexpr int UNLOCK_CITY_LV = rules::kTrainingLevel; ///< of the meeting hall
    static constexpr int SPEED_ITEM_ID = 1043;

    // What the training screens show and the player has chosen for the next training.
    int g_eid = EXPLORE_IN_1;
    Ref<HeroVO> g_seleHeroVO;
    int g_selectSceneId = 1; ///< row of `discovery`
    /// The best rating of each open scene; nothing before the server told.
    std::optional<std::map<std::int32_t, double>> sceneListPercent;

    /// Begins a choice for a slot, with the first idle hero.
    void initValue(int eid);
    void refreshHero();
    static std::string getSceneIcon(int icon);
    /// "C" to "S"; null below 0.
    static const char* getRateStrByNum(double value);

    // What a training yields. A scene that doesn't exist yields nothing.
    /// How able a hero is, all in all.
    static int getHeroPower(const HeroVO& hero);
    /// Share of the scene's experience that the hero reaches, 0.5 to 1.2.
    static double getEfficiency(const HeroVO& hero, int sceneId);
    int getExpPerHour(const HeroVO& hero, int sceneId) const;
    /// Experience that a speed-up gives at once.
    int getSpeedUpExp(int sceneId) const;

    /// Ends the training of the VIPs' slot.
    void closeExploreScreen();
    bool isLocked(int slot) const;
    /// Opens the training of a slot, or tells what it takes.
    void openExploreHandler(int slot);
    void openExploreScreen();
    void showTipPop();
    void getExploreInfo(int slot);
    /// The mark on the slot in the town.
    void showOrHideExploreBtn(int slot, bool show);

private:
    /// Experience an hour, raised by the bookshelf.
    double getSceneExp(int sceneId) const;
};

} // namespace game
