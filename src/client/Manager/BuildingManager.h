#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/game/city/BuildingData.h"

namespace rt {
class Container;
class LayoutGroup;
} // namespace rt

namespace game {

class CostData;
class HeroVO;
class ICity;
class IPlots;

/// The city as the server told it: what stands on the plots, what building costs and needs, and the
/// requests that change it. Nothing changes here before the server answers.
class BuildingManager : public BaseManager {
public:
    /// New animations may be there now.
    static constexpr const char* BUILDING_ANI_LOADED = "buildingAniLoadedEvent";
    static constexpr const char* buildingImgPath = "assets/images/buildingImg/";

    using Buildings = std::vector<Ref<BuildingData>>;

    // The selected plot, read by the windows; -1 for none.
    std::int32_t clickPos = -1;
    std::int32_t clickCityId = -1;
    std::int32_t clickBuildingId = -1; ///< also -1 for an empty plot

    ICity* city = nullptr;        ///< the scene, once there is one
    IPlots* movingCity = nullptr; ///< its copy, only while buildings are moved

    void reset() override;

    // Plots. At most one record each; they keep the order in which they first came.
    void addOrUpdateBuilding(const Ref<BuildingData>& buildData);
    void removeBuilding(int pos);
    void deleteBuildingdata(int pos);
    static Ref<BuildingData> formatBuildingData(const Value& obj, int state = 1);
    const Buildings& getBuildingDatas() const { return datas_; }
    Ref<BuildingData> getBuildingData(int pos) const; ///< building or obstacle; null for an empty plot
    /// Whether the server has told anything of the plot since the login.
    bool isMentioned(int pos) const { return mentioned_.contains(pos); }

    // Buildings by type.
    Buildings getBuildingById(int id, bool onlyBuildComplete = false) const;
    Buildings getBuildingsById(int buildingId) const { return getBuildingById(buildingId, true); }
    int getBuildingNumById(int buildingId) const;
    int getMeetingRoomLevel() const;
    /// By the part of the city that their type belongs to, each list by type.
    std::map<int, Buildings> getOuterAndInnerBuilding() const;
    static bool isCanDeconstruct(int id);

    // What the buildings' levels give.
    /// One field of the effects of a level; 0 where there is none.
    static double getEffect(int buildingId, int level, int field);
    /// Of the building that the player has; 0 where he has none.
    double getEffectOf(int buildingId, int field) const;
    int getTrapsCapacity() const;
    std::uint32_t getAllBulletBuildingProduceMaxCountByID(std::uint32_t id) const;
    int getBuildingTroopSize(int buildingID, int index) const;
    int getNormalTroopSize(const HeroVO* hvo = nullptr) const;
    double getBedAddition4Bullet() const;
    int getDecomposeSize() const;
    double getDecomposeTime() const;

    // What a level needs.
    bool isConditionOK(int id, int toLevel) const { return isCostOK(id, toLevel) && isBuildingsOK(id, toLevel); }
    bool isCostOK(int id, int toLevel) const;
    bool getItemData(int id, int toLevel) const;                               ///< whether the player has the items
    static std::vector<std::pair<int, int>> getNeedItems(int id, int toLevel); ///< item and number
    bool isBuildingsOK(int id, int toLevel) const;
    static std::map<int, int> getBuildingsCondition(int id, int toLevel); ///< level by type; empty for none
    bool isBuildingLvOK(int needId, int needLv) const;
    /// Rows of the list of what can be built on the selected empty plot.
    Value getBuildingListData() const;

    // Costs. Times are seconds, prices are in premium currency.
    static CostData getNeedResByLevel(int id, int toLevel);
    int calculateRealTime(std::uint32_t time) const;   ///< with the player's bonuses
    int getNeedOilNum(const CostData& costdata) const; ///< to have it at once: its time and what the player lacks
    int calculateTime(int time) const;
    static int calculateFood(int food);
    static int resToOil(std::uint32_t resNum, std::string_view type);
    static int calculateDecomposeTime(int realTime); ///< without bonuses

    // Requests. They check nothing but what they ask the player.
    void buildOrUpgrade();
    void instantBuild(int gold);
    void deconstruct();
    void canelBuildingQueue(bool isBuild);

    // Windows.
    void openGroundWindow(int cityID, int index);
    void openBuildingWindow();
    /// Sells a resource. Leads back to `returnScreenId`, or closes all.
    void openByResScreen(const std::string& needType, const std::string& returnScreenId = {});

    // Pictures. An empty path is no picture.
    static std::string getBuildingIconPath(int buildingId, int level);
    static std::string getBuildingImgPath(int buildingId, int level, int state, bool isBuilding);
    static int getBuildingImgOffsetId(int buildingId, int level);
    static int getGarbageImgOffsetId(int buildingId, int level) { return getBuildingImgOffsetId(buildingId, level); }
    static std::string getGarbageImgPath(int id);
    static std::string getGarbageIconPath(int id);
    static int getBuildingEffectNum(int buildingId, int level); ///< row of `buildingAni`; 0 for none

    // Animations.
    void addUpgradeMovie(int buildingId, int pos);
    void addInstandMovie(int buildingId, int pos);
    void removeMovie(bool isBuilding = true);
    void refreshBuildingAniQueue();
    void refreshBuildingAni();

    /// A framed box with a text, added to the parent.
    static Ref<LayoutGroup> addBuildingDes(const std::string& des, Container* parent);

private:
    void loadBuildingAni();
    void onProgress(double ratio);
    static void playCompletion(int buildingId);

    Buildings datas_;
    std::set<int> mentioned_;
    std::set<int> aniAtlases_; ///< asked for and not yet queued
};

} // namespace game
