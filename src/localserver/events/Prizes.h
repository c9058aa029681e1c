#pragma once

#include <string>
#include <vector>

#include "localserver/Using.h"

namespace server {

class LocalServer;

/// What events give: for points, and to the best of a period.
namespace prizes {

/// A resource by its code, or an item by its id.
struct Prize {
    int what = 0, amount = 0;
};

/// As messages carry them: "100/1,1000,1!300/1017,2,0" and "1/6,1000;1043,3!2/6,300".
std::string forPoints(const Value& event);
std::string forRanks(const Value& event);

std::vector<Prize> earned(const Value& event, double points, int place);

/// Pays all who have earned something in a period that is over, each of them once.
void pay(LocalServer& server);

} // namespace prizes
} // namespace server
