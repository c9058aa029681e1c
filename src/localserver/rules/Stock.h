#pragma once

#include <cstdint>

#include "localserver/Using.h"
#include "localserver/rules/Cost.h"

namespace server {

class Player;

/// Resources, which grow with time, and premium currency.
class Stock {
public:
    explicit Stock(Player& player) : player_(player) {}

    /// What a new player has.
    void begin();
    /// Adds what the buildings have produced since the last call.
    void accrue();
    std::int64_t amount(Resource resource) const;
    /// On the average since then: bonuses may have run out meanwhile.
    double incomePerHour(Resource resource, std::int64_t since) const;
    /// The amounts as the city message carries them.
    Value record() const;
    void report() const;

    bool covers(const Cost& cost) const;
    void take(const Cost& cost); ///< what is missing was bought: the stock stops at 0
    void add(const Cost& cost);  ///< rewards and refunds may go beyond the capacity
    int drawPoints() const;
    void addDrawPoints(int points);

    std::int64_t gold() const;
    /// Refuses when there is too little.
    void payGold(std::int64_t price);
    void addGold(std::int64_t amount);

private:
    void set(Resource resource, double amount);

    Player& player_;
};

} // namespace server
