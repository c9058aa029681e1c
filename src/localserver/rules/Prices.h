#pragma once

#include <cstdint>

#include "localserver/rules/Cost.h"

namespace server {

class Player;
class Tables;

/// What skipping a wait or a shortage costs in premium currency.
namespace price {

std::int64_t ofTime(const Tables& tables, std::int64_t seconds);
/// Each resource is priced on what the stock lacks.
std::int64_t ofMissing(const Player& player, const Cost& cost);
/// Of the pieces that are missing. An item without a price adds nothing.
std::int64_t ofItem(const Tables& tables, int item, int needed, int owned);

} // namespace price
} // namespace server
