/*
 * Builds, resets and drops the one set of managers that the client reaches through getInstance().
 * preInit() fills the fields, and reset() then prepares the same objects for another login instead
 * of building new ones. The instance keeps its address for the whole process, even across
 * release(), so a reference to it can be stored.
 */
#include "client/core/SceneManager.h"

#include "client/Manager/ActivityManager.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/ExploreManager.h"
#include "client/Manager/FriendManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/OnlineRewardManager.h"
#include "client/Manager/OpenIABManager.h"
#include "client/Manager/OptionManager.h"
#include "client/Manager/PayManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/TreatManager.h"
#include "client/Manager/TrottingHorseLampManager.h"
#include "client/Manager/VipManager.h"
#include "client/Manager/WallManager.h"
#include "client/Manager/WarManager.h"
#include "client/game/city/MainScene.h"

namespace game {

// Constructor and destructor stand here because the header only declares the manager classes,
// while handling their Refs can need the complete types.
SceneManager::SceneManager() = default;
SceneManager::~SceneManager() = default;

SceneManager& SceneManager::getInstance()
{
    // Never destroyed: managers would otherwise outlive the loop and the stage that they use.
    static SceneManager* const instance = new SceneManager;
    return *instance;
}

void SceneManager::preInit()
{
    // Made first, so it is already there when the managers are constructed. It is not in the list
    // of reset().
    mainScene = make<MainScene>();
    netManager = make<NetManager>();
    buildingManager = make<BuildingManager>();
    heroManager = make<HeroManager>();
    techManager = make<TechManager>();
    queueManager = make<QueueManager>();
    bulletManager = make<BulletManager>();
    wallManager = make<WallManager>();
    questManager = make<QuestManager>();
    cityManager = make<CityManager>();
    itemManager = make<ItemManager>();
    navManager = make<NavManager>();
    mailManager = make<MailManager>();
    chatManager = make<ChatManager>();
    chatRoomManager = make<ChatRoomManager>();
    roleManager = make<RoleManager>();
    allianceManager = make<AllianceManager>();
    equipManager = make<EquipManager>();
    vipManager = make<VipManager>();
    activityManager = make<ActivityManager>();
    treatManager = make<TreatManager>();
    optionManager = make<OptionManager>();
    warManager = make<WarManager>();
    onlineRewardManager = make<OnlineRewardManager>();
    buffManager = make<BuffManager>();
    trottingHorseManager = make<TrottingHorseLampManager>();
    exploreManager = make<ExploreManager>();
    friendManager = make<FriendManager>();
    payManager = make<PayManager>();
    bodyLabManager = make<BodyLabManager>();
    // The field has the type of the interface, so users such as Game do not depend on the class
    // chosen here.
    iapManager = make<OpenIABManager>();
}

void SceneManager::reset()
{
    // A failed start may have left some of them out.
    BaseManager* const managers[] = {
        netManager,           buildingManager, heroManager,   techManager,     queueManager,        bulletManager,
        wallManager,          questManager,    cityManager,   itemManager,     navManager,          mailManager,
        chatManager,          chatRoomManager, roleManager,   allianceManager, equipManager,        vipManager,
        activityManager,      treatManager,    optionManager, warManager,      onlineRewardManager, buffManager,
        trottingHorseManager, exploreManager,  friendManager, payManager,      bodyLabManager,      iapManager,
    };
    // Goes through the list in its order, netManager first. A new manager has to be added to this
    // list as well as to preInit(), or it keeps its state from one login to the next.
    for (BaseManager* manager : managers)
        if (manager)
            manager->reset();
}

void SceneManager::release()
{
    // Destroys the fields in reverse order, iapManager first and mainScene last, and builds an
    // empty instance in the same memory. The pointer in getInstance() and stored references
    // therefore stay valid, but every field is null until preInit() runs again.
    this->~SceneManager();
    new (this) SceneManager;
}

} // namespace game
