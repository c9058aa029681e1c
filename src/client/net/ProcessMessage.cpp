#include "client/net/ProcessMessage.h"

#include "client/net/handler/ActivityHandler.h"
#include "client/net/handler/AllianceHandler.h"
#include "client/net/handler/ArmyHandler.h"
#include "client/net/handler/BattleReportSoundHandler.h"
#include "client/net/handler/BuffHandler.h"
#include "client/net/handler/BuildingHandler.h"
#include "client/net/handler/BulletHandler.h"
#include "client/net/handler/ChatHandler.h"
#include "client/net/handler/EquipmentHandler.h"
#include "client/net/handler/ExploreHandler.h"
#include "client/net/handler/FriendHandler.h"
#include "client/net/handler/HeroHandler.h"
#include "client/net/handler/IAPHandler.h"
#include "client/net/handler/ItemHandler.h"
#include "client/net/handler/MailHandler.h"
#include "client/net/handler/PayHandler.h"
#include "client/net/handler/PlayerHandler.h"
#include "client/net/handler/QuestHandler.h"
#include "client/net/handler/ResourcePercentHandler.h"
#include "client/net/handler/ScoutHandler.h"
#include "client/net/handler/TrapHandler.h"
#include "client/net/handler/TrottingHorseLampHandler.h"
#include "client/net/handler/WarHandler.h"
#include "client/net/handler/WatchHandler.h"

namespace game {

ProcessMessage::ProcessMessage()
{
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
}

ProcessMessage::~ProcessMessage() = default;

void ProcessMessage::register_(int head, Function fun) { mapHandler_[head] = std::move(fun); }

void ProcessMessage::execute(const Value& message) const
{
    const auto found = mapHandler_.find(message["head"].toInt());
    if (found == mapHandler_.end())
        return;
    const Function fun = found->second; // it may register another in its place
    fun(message);
}

} // namespace game
