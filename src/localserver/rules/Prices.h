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
/// An item without a price adds nothing.
std::int64_t ofItems(const Tables& tables, int item, std::int64_t count);

} // namespace price
} // namespace server
