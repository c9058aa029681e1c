#pragma once

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

class ActivityManager;
class AllianceManager;
class BodyLabManager;
class BuffManager;
class BuildingManager;
class BulletManager;
class ChatManager;
class ChatRoomManager;
class CityManager;
class EquipManager;
class ExploreManager;
class FriendManager;
class HeroManager;
class IIAPManager;
class ItemManager;
class MailManager;
class MainScene;
class NavManager;
class NetManager;
class OnlineRewardManager;
class OptionManager;
class PayManager;
class QuestManager;
class QueueManager;
class RoleManager;
class TechManager;
class TreatManager;
class TrottingHorseLampManager;
class VipManager;
class WallManager;
class WarManager;

/// Creates, holds and resets the game's managers. They are made once and live as long as the process.
/// Include the header of a manager to use it.
class SceneManager {
public:
    static SceneManager& getInstance();

    /// Creates the managers in the order of the fields, once.
    void preInit();
    /// Readies every manager for a new login; the static database must be loaded.
    void reset();
    /// Lets all managers go; for tests.
    void release();

    Ref<MainScene> mainScene;
    Ref<NetManager> netManager;
    Ref<BuildingManager> buildingManager;
    Ref<HeroManager> heroManager;
    Ref<TechManager> techManager;
    Ref<QueueManager> queueManager;
    Ref<BulletManager> bulletManager;
    Ref<WallManager> wallManager;
    Ref<QuestManager> questManager;
    Ref<CityManager> cityManager;
    Ref<ItemManager> itemManager;
    Ref<NavManager> navManager;
    Ref<MailManager> mailManager;
    Ref<ChatManager> chatManager;
    Ref<ChatRoomManager> chatRoomManager;
    Ref<RoleManager> roleManager;
    Ref<AllianceManager> allianceManager;
    Ref<EquipManager> equipManager;
    Ref<VipManager> vipManager;
    Ref<ActivityManager> activityManager;
    Ref<TreatManager> treatManager;
    Ref<OptionManager> optionManager;
    Ref<WarManager> warManager;
    Ref<OnlineRewardManager> onlineRewardManager;
    Ref<BuffManager> buffManager;
    Ref<TrottingHorseLampManager> trottingHorseManager;
    Ref<ExploreManager> exploreManager;
    Ref<FriendManager> friendManager;
    Ref<PayManager> payManager;
    Ref<BodyLabManager> bodyLabManager;
    Ref<IIAPManager> iapManager;

    SceneManager(const SceneManager&) = delete;

private:
    SceneManager();
    ~SceneManager();
};

} // namespace game
