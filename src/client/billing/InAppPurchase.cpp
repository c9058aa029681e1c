/*
 * Passes requests to the device's billing component and turns its answers into events on one
 * shared object. Answers enter through `onStatus()`, which drops codes it doesn't know. Where no
 * component could be made, a request fails through that same method a turn later, and the two
 * lookups return nothing.
 */
#include "client/billing/InAppPurchase.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "client/core/Log.h"
#include "runtime/core/Loop.h"

namespace game {
namespace {

using E = InAppPurchaseEvent;

// A code has to be in this list to reach the listeners, so a new event type must be added here
// too.
constexpr std::array<std::string_view, 9> kCodes{E::INIT_SUCCESS,    E::INIT_ERROR,       E::RESTORE_SUCCESS,
                                                 E::RESTORE_ERROR,   E::PURCHASE_SUCCESS, E::PURCHASE_ERROR,
                                                 E::CONSUME_SUCCESS, E::CONSUME_ERROR,    E::PURCHASE_ALREADY_OWNED};

/// Never destroyed, as the managers that hold it.
Ref<InAppPurchase>& instance()
{
    static auto& held = *new Ref<InAppPurchase>;
    return held;
}

} // namespace

InAppPurchase& InAppPurchase::getInstance()
{
    if (!instance())
        instance() = make<InAppPurchase>();
    return *instance();
}

void InAppPurchase::release() { instance() = nullptr; }

// `BillingComponent::create` is read only here. It has to be set before the first `getInstance()`;
// a change after that counts once `release()` has led to a new object.
InAppPurchase::InAppPurchase() : extCtx_(BillingComponent::create ? BillingComponent::create() : nullptr)
{
    if (extCtx_)
        extCtx_->onStatus = [this](const std::string& code, const std::string& level) { onStatus(code, level); };
    else
        Log::add("[InAppPurchase] extCtx is null.");
}

InAppPurchase::~InAppPurchase()
{
    // The callback holds a bare `this`. If something else keeps the component alive, it must not
    // call into an object that is gone.
    if (extCtx_)
        extCtx_->onStatus = nullptr;
}

void InAppPurchase::onStatus(const std::string& code, const std::string& level)
{
    if (std::find(kCodes.begin(), kCodes.end(), code) == kCodes.end())
        return;
    // Only these two successes carry null. An error without a text, such as one from `fail()`,
    // carries an empty text instead.
    const bool isBare = code == E::INIT_SUCCESS || code == E::RESTORE_SUCCESS;
    dispatchWith(code, isBare ? Value() : Value(level));
}

/// Without a store every request fails.
void InAppPurchase::fail(const char* code)
{
    // The wait of one turn keeps the order that callers get from a real store: the request returns
    // first, then the answer comes.
    Loop::get().after(1, this, [this, code] { onStatus(code, {}); });
}

void InAppPurchase::init(const std::string& googlePlayKey, bool debug)
{
    extCtx_ ? extCtx_->init(googlePlayKey, debug) : fail(E::INIT_ERROR);
}

void InAppPurchase::purchase(const std::string& sku, const std::string& type, const std::string& payload)
{
    extCtx_ ? extCtx_->purchase(sku, type, payload) : fail(E::PURCHASE_ERROR);
}

void InAppPurchase::restore(const Skus& items, const Skus& subs)
{
    extCtx_ ? extCtx_->restore(items, subs) : fail(E::RESTORE_ERROR);
}

std::optional<InAppPurchaseDetails> InAppPurchase::getPurchaseDetails(const std::string& sku) const
{
    return extCtx_ ? extCtx_->getPurchaseDetails(sku) : std::nullopt;
}

std::optional<InAppSkuDetails> InAppPurchase::getSkuDetails(const std::string& sku) const
{
    return extCtx_ ? extCtx_->getSkuDetails(sku) : std::nullopt;
}

void InAppPurchase::consume(const std::string& sku) { extCtx_ ? extCtx_->consume(sku) : fail(E::CONSUME_ERROR); }

} // namespace game
