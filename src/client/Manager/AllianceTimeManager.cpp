/*
 * Passes the shared one-second beat on to the registered methods; it joins the counter when a
 * method is added and leaves it when the last one is removed.
 */
#include "client/Manager/AllianceTimeManager.h"

#include "client/core/TimeCounter.h"

namespace game {

AllianceTimeManager& AllianceTimeManager::getInstance()
{
    static auto& instance = *new AllianceTimeManager;
    return instance;
}

void AllianceTimeManager::start() { TimeCounter::getInstance().attach(this); }

void AllianceTimeManager::end()
{
    TimeCounter::getInstance().detach(this);
    methods_ = make<EventDispatcher>();
}

void AllianceTimeManager::updateTime()
{
    // end puts a new dispatcher into methods_, so this reference keeps the old one alive until the
    // round is over.
    const Ref<EventDispatcher> now = methods_; // a method may end the rest
    now->dispatchWith(SECOND);
}

} // namespace game
