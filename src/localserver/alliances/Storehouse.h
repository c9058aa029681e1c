#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "localserver/Using.h"

namespace server {

class LocalServer;
class Player;
class Tables;
struct Alliance;

/// What an alliance keeps in its store, and what is remembered of it. Goods are rows of the table `allianceShop`.
struct Storehouse {
    struct Purchase {
        std::string username;
        int item = 0;
        std::int64_t time = 0; ///< in seconds
    };
    static constexpr std::size_t kMostPurchases = 50;

    std::map<int, int> stock;                                   ///< of what may run out
    std::map<int, std::map<std::string, std::int64_t>> wishers; ///< who marked the goods, and when, in seconds
    std::vector<Purchase> purchases;                            ///< the latest first

    Value saved() const;
    static Storehouse restored(const Value& saved);
};

/// Members stock the store with what all have earned, and buy there with their own loyalty.
namespace storehouse {

/// Basic goods are always there.
bool isBasic(const Value& goods);
int count(const Alliance& alliance, const Value& goods);

void buy(Player& player, int goods, int number);
void stock(Player& player, int goods, int number);
/// Marks the goods, or takes the mark back.
void wish(Player& player, int goods);

// The same without a price or a right. Everybody in the alliance sees what is in stock now.
void take(LocalServer& server, Alliance& alliance, const std::string& username, const Value& goods, int number);
void put(LocalServer& server, Alliance& alliance, const Value& goods, int number);
bool toggleWish(Alliance& alliance, const std::string& username, int goods); ///< true when he has marked it now

/// What residents have put there before any player came.
void furnish(const Tables& tables, Alliance& alliance, unsigned chance);

} // namespace storehouse
} // namespace server
