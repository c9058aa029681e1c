/*
 * Makes the handlers of all features and takes each message to the functions they registered. The
 * two tables are static and are filled while the handlers are being made, whereas the handlers
 * belong to the ProcessMessage object. The functions a handler registers through AbstractHandler
 * hold a plain pointer to it, so execute may only run while the object that owns the handlers
 * exists. For one message the function of its head comes first, then those that share the head.
 */
#include "client/net/ProcessMessage.h"

#include "client/net/handler/ActivityHandler.h"
#include "client/net/handler/AllianceHandler.h"
#include "client/net/handler/ArmyHandler.h"
#include "client/net/handler/BattleReportSoundHandler.h"
#include "client/net/handler/BuffHandler.h"
#include "client/net/handler/BuildingHandler.h"
#include "client/net/handler/BulletHandler.h"
#include "client/net/handler/ChatHandler.h"
#include "client/net/handler/CraftHandler.h"
#include "client/net/handler/DailyRewardHandler.h"
#include "client/net/handler/EquipmentHandler.h"
#include "client/net/handler/ExploreHandler.h"
#include "client/net/handler/FriendHandler.h"
#include "client/net/handler/GuideHandler.h"
#include "client/net/handler/HeroHandler.h"
#include "client/net/handler/IAPHandler.h"
#include "client/net/handler/ItemHandler.h"
#include "client/net/handler/MailHandler.h"
#include "client/net/handler/PayHandler.h"
#include "client/net/handler/PlayerHandler.h"
#include "client/net/handler/QuestHandler.h"
#include "client/net/handler/ResourceHandler.h"
#include "client/net/handler/ResourcePercentHandler.h"
#include "client/net/handler/ScoutHandler.h"
#include "client/net/handler/TechHandler.h"
#include "client/net/handler/TrapHandler.h"
#include "client/net/handler/TreatHandler.h"
#include "client/net/handler/TrottingHorseLampHandler.h"
#include "client/net/handler/VipHandler.h"
#include "client/net/handler/WarHandler.h"
#include "client/net/handler/WatchHandler.h"

namespace game {

// The order below matters twice: if two handlers register the same head, the later one gets it,
// and shared functions run in the order in which their handlers were made.
ProcessMessage::ProcessMessage()
{
    // The shared lists only grow, so without this a second ProcessMessage would leave functions in
    // them that point to destroyed handlers. The other table needs no clearing for heads that are
    // registered again, as the new function replaces the old one.
    shares_.clear(); // of handlers before
    handlers_.push_back(std::make_unique<PlayerHandler>());
    handlers_.push_back(std::make_unique<BuildingHandler>());
    handlers_.push_back(std::make_unique<HeroHandler>());
    handlers_.push_back(std::make_unique<QuestHandler>());
    handlers_.push_back(std::make_unique<ItemHandler>());
    handlers_.push_back(std::make_unique<MailHandler>());
    handlers_.push_back(std::make_unique<ChatHandler>());
    handlers_.push_back(std::make_unique<BulletHandler>());
    handlers_.push_back(std::make_unique<TrapHandler>());
    handlers_.push_back(std::make_unique<ScoutHandler>());
    handlers_.push_back(std::make_unique<AllianceHandler>());
    handlers_.push_back(std::make_unique<ArmyHandler>());
    handlers_.push_back(std::make_unique<ResourcePercentHandler>());
    handlers_.push_back(std::make_unique<BattleReportSoundHandler>());
    handlers_.push_back(std::make_unique<WatchHandler>());
    handlers_.push_back(std::make_unique<ActivityHandler>());
    handlers_.push_back(std::make_unique<WarHandler>());
    handlers_.push_back(std::make_unique<BuffHandler>());
    handlers_.push_back(std::make_unique<EquipmentHandler>());
    handlers_.push_back(std::make_unique<TrottingHorseLampHandler>());
    handlers_.push_back(std::make_unique<ExploreHandler>());
    handlers_.push_back(std::make_unique<FriendHandler>());
    handlers_.push_back(std::make_unique<PayHandler>());
    handlers_.push_back(std::make_unique<IAPHandler>());
    handlers_.push_back(std::make_unique<CraftHandler>());
    handlers_.push_back(std::make_unique<DailyRewardHandler>());
    handlers_.push_back(std::make_unique<GuideHandler>());
    handlers_.push_back(std::make_unique<TechHandler>());
    handlers_.push_back(std::make_unique<TreatHandler>());
    handlers_.push_back(std::make_unique<VipHandler>());
    handlers_.push_back(std::make_unique<ResourceHandler>()); // its display reckons with what the others take
}

// Defined here because the header only declares AbstractHandler, and destroying the handlers needs
// the whole type.
ProcessMessage::~ProcessMessage() = default;

void ProcessMessage::register_(int head, Function fun) { mapHandler_[head] = std::move(fun); }

void ProcessMessage::share(int head, Function fun) { shares_[head].push_back(std::move(fun)); }

// A head that is in neither table does nothing. An exception from one function leaves this method
// at once, and the functions after it don't get the message.
void ProcessMessage::execute(const Value& message) const
{
    const int head = message["head"].toInt();
    if (const auto found = mapHandler_.find(head); found != mapHandler_.end()) {
        const Function fun = found->second; // it may register another in its place
        fun(message);
    }
    // Walked in place and not copied: a function that runs here must not share the same head
    // again, because a growing vector would move the functions under the loop.
    if (const auto found = shares_.find(head); found != shares_.end())
        for (const Function& fun : found->second)
            fun(message);
}

} // namespace game
