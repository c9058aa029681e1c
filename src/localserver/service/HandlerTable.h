#pragma once

#include <map>
#include <vector>

#include "localserver/Using.h"

namespace server {

class Player;

/// Who answers which request. Every file of `handlers/` enters its own subsystem.
class HandlerTable {
public:
    using Handler = void (*)(Player&, const Value& request);
    using Step = void (*)(Player&);
    using Part = void (*)(Player&, Value& body);

    HandlerTable();

    void on(int head, Handler handler) { handlers_[head] = handler; }
    /// Runs at every login, before anything is sent: gives a new account what it starts with.
    void prepare(Step step) { preparations_.push_back(step); }
    /// Adds the subsystem's keys to the city message of a login.
    void inCityData(Part part) { cityParts_.push_back(part); }
    /// Sends the subsystem's own messages during the login, in the order of the subsystems.
    void atLogin(Step step) { logins_.push_back(step); }
    /// Runs when a player has gone.
    void atLogout(Step step) { logouts_.push_back(step); }
    /// Runs at midnight for everybody who is playing. Whoever comes later has a login.
    void atNewDay(Step step) { newDays_.push_back(step); }
    /// Adds the subsystem's counters to those that the main interface shows on its buttons. They are sent at
    /// a login, and after that whenever one changes.
    void inBadges(Part part) { badgeParts_.push_back(part); }
    /// Runs after every request that was allowed.
    void afterRequest(Step step) { afterRequests_.push_back(step); }

    Handler find(int head) const;
    const std::vector<Step>& preparations() const { return preparations_; }
    const std::vector<Part>& cityParts() const { return cityParts_; }
    const std::vector<Part>& badgeParts() const { return badgeParts_; }
    const std::vector<Step>& logins() const { return logins_; }
    const std::vector<Step>& logouts() const { return logouts_; }
    const std::vector<Step>& newDays() const { return newDays_; }
    const std::vector<Step>& afterRequests() const { return afterRequests_; }

private:
    std::map<int, Handler> handlers_;
    std::vector<Step> preparations_, logins_, logouts_, newDays_, afterRequests_;
    std::vector<Part> cityParts_, badgeParts_;
};

} // namespace server
