#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Using.h"
#include "client/game/recharge/ProductData.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

class PayItemInfo;
class RechargeGetBtn;

/// What rows, pop-ups and banners of the store have in common.
namespace goods {

/// "+50%".
std::string percent(const PayItemInfo& offer);
/// The fuel, and the bonus where there is one, in pictures of digits.
Ref<Container> amount(const PayItemInfo& offer);
/// A line for the alliance's gift, then one for each item.
std::vector<Ref<DisplayObject>> lines(const PayItemInfo& offer, bool fullWidth = true);
/// What is left of a limited offer; nothing once that is over.
void showTime(Label& label, const Ref<PayItemInfo>& offer);
/// Buys the product; `bought` runs as the purchase has begun.
Ref<RechargeGetBtn> getButton(const ProductData& product, std::function<void()> bought = {});

} // namespace goods
} // namespace game
