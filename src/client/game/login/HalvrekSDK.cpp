/*
 * Turns typed account calls into a name and a list of strings, and turns the answers into events.
 * Each public method only fixes the name and the order of its arguments, then goes through `call`.
 * The component reports back through `onStatus`, which the constructor sets and the destructor
 * clears. Without a component, `call` raises the empty answer itself, so callers can wait for an
 * event either way.
 */
#include "client/game/login/HalvrekSDK.h"

#include "client/game/login/AccountComponent.h"
#include "client/game/login/HalvrekEvent.h"
#include "runtime/core/Loop.h"

namespace game {

// `create` may be unset, which leaves the component null.
HalvrekSDK::HalvrekSDK() : component_(AccountComponent::create ? AccountComponent::create() : nullptr)
{
    if (component_)
        component_->onStatus = [this](const std::string& code, const std::string& level) { dispatchWith(code, level); };
}

HalvrekSDK::~HalvrekSDK()
{
    // The callback holds a bare `this`, and the component may live on: `AccountService` keeps
    // itself alive while a post is pending. Clearing it stops a late answer from reaching a
    // destroyed object.
    if (component_)
        component_->onStatus = nullptr;
}

// `arguments` carry no names. `AccountService` sends them by position as `a0`, `a1` and so on, so
// their order in the methods below is part of the protocol.
void HalvrekSDK::call(const char* name, std::vector<std::string> arguments)
{
    if (component_) {
        component_->call(name, arguments);
        return;
    }
    // Without a component every call fails, which is an empty answer.
    Loop::get().after(1, this, [this, answer = "halvrek_" + std::string(name)] { dispatchWith(answer); });
}

// For example, version `1.2` and code `x` are sent as `a0=1.2` and `a1=x`.
void HalvrekSDK::versionCheck(const std::string& version, const std::string& code)
{
    call(HalvrekEvent::VERSION_CHECK_FLAG, {version, code});
}

// `createUserCache`, `login` and `createUserAndLogin` pass the same six values in the same order
// under other names.
void HalvrekSDK::loginCache(const std::string& device, const std::string& version, const std::string& sid,
                            const std::string& code, const std::string& email, const std::string& pw)
{
    call(HalvrekEvent::LOGIN_CACHE_FLAG, {device, version, sid, code, email, pw});
}

void HalvrekSDK::isBindCache(const std::string& device, const std::string& code, const std::string& uid)
{
    call(HalvrekEvent::IS_BIND_CACHE_FLAG, {device, code, uid});
}

// `facebook` comes last, at `a6`. `bind` sends the same first six values without it.
void HalvrekSDK::bindCache(const std::string& email, const std::string& pw, const std::string& flag, const std::string& code,
                           const std::string& sid, const std::string& uid, const std::string& facebook)
{
    call(HalvrekEvent::BIND_CACHE_FLAG, {email, pw, flag, code, sid, uid, facebook});
}

// Here `code` comes second, not fourth as in `loginCache`. The order differs from call to call and
// can't be carried over.
void HalvrekSDK::revokeBind(const std::string& device, const std::string& code, const std::string& uid,
                            const std::string& loginFlag)
{
    call(HalvrekEvent::REVOKE_CACHE_FLAG, {device, code, uid, loginFlag});
}

void HalvrekSDK::facebookLogin(const std::string& facebookId) { call(HalvrekEvent::FACEBOOK_LOGIN_FLAG, {facebookId}); }

void HalvrekSDK::createUserCache(const std::string& device, const std::string& version, const std::string& sid,
                                 const std::string& code, const std::string& email, const std::string& pw)
{
    call(HalvrekEvent::CREATE_USER_CACHE_FLAG, {device, version, sid, code, email, pw});
}

void HalvrekSDK::servers(const std::string& uid, const std::string& code) { call(HalvrekEvent::SERVER_FLAG, {uid, code}); }

// Close to `bindCache`, but the third value is the device's id where that one has `flag`.
void HalvrekSDK::switchUserLogin(const std::string& email, const std::string& pw, const std::string& deviceId,
                                 const std::string& code, const std::string& sid, const std::string& uid,
                                 const std::string& facebook)
{
    call(HalvrekEvent::SWITCH_LOGIN_CACHE_FLAG, {email, pw, deviceId, code, sid, uid, facebook});
}

// Uses the same call name as `ADInit`, so a component can tell the two apart only by their
// arguments: five here, one there.
void HalvrekSDK::ADInitWithParam(const std::string& facebookId, const std::string& appsFlyerKey,
                                 const std::string& chartBoostAppId, const std::string& chartBoostAppSignature,
                                 const std::string& appsFlyerId)
{
    call(HalvrekEvent::AD_INIT_FLAG, {facebookId, appsFlyerKey, chartBoostAppId, chartBoostAppSignature, appsFlyerId});
}

// Passes a list of one empty string, not an empty list as `DoLogin` does, so the component gets
// one argument.
void HalvrekSDK::ADActivate() { call(HalvrekEvent::AD_ACTIVATE_FLAG, {""}); }

void HalvrekSDK::ADPurchase(const std::string& money) { call(HalvrekEvent::AD_PURCHASE_FLAG, {money}); }

// Starts with `code` and then the device, the reverse of `isBindCache`.
void HalvrekSDK::SDKInit(const std::string& code, const std::string& device, const std::string& version, const std::string& debug)
{
    call(HalvrekEvent::SDK_INIT, {code, device, version, debug});
}

void HalvrekSDK::DoLogin() { call(HalvrekEvent::DO_LOGIN, {}); }

void HalvrekSDK::login(const std::string& device, const std::string& version, const std::string& sid, const std::string& code,
                       const std::string& email, const std::string& pw)
{
    call(HalvrekEvent::LOGIN, {device, version, sid, code, email, pw});
}

void HalvrekSDK::createUserAndLogin(const std::string& device, const std::string& version, const std::string& sid,
                                    const std::string& code, const std::string& email, const std::string& pw)
{
    call(HalvrekEvent::CREATE_USER_LOGIN_FLAG, {device, version, sid, code, email, pw});
}

// Sends the device alone, while `isBindCache` adds the code and the user's id.
void HalvrekSDK::isBind(const std::string& device) { call(HalvrekEvent::IS_BIND_FLAG, {device}); }

void HalvrekSDK::bind(const std::string& email, const std::string& pw, const std::string& flag, const std::string& code,
                      const std::string& sid, const std::string& uid)
{
    call(HalvrekEvent::BIND_FLAG, {email, pw, flag, code, sid, uid});
}

void HalvrekSDK::ADInit() { call(HalvrekEvent::AD_INIT_FLAG, {""}); }

void HalvrekSDK::ADCustomEvent(const std::string& event) { call(HalvrekEvent::AD_CUSTOM_FLAG, {event}); }

} // namespace game
