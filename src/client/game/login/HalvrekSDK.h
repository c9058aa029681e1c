/*
 * Declares the calls a client can make to the account component. None of them returns a result: a
 * caller listens for the matching event and then makes the call. Almost all parameters are plain
 * strings passed on by position, so two swapped arguments compile without complaint and reach the
 * component in the wrong places.
 */
#pragma once

#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

// Declared only, which is enough for the `Ref` below. The source file includes the full type, and
// the constructor and destructor are defined there.
class AccountComponent;

/// The way to the account component. Every answer is dispatched as an event, see `HalvrekEvent`.
class HalvrekSDK : public EventDispatcher {
public:
    // Takes its component from `AccountComponent::create`, so that has to be set beforehand for
    // calls to reach a component.
    HalvrekSDK();
    // Detaches from the component, after which its answers are no longer dispatched.
    ~HalvrekSDK() override;

    // An empty answer is also how a failure looks, so listeners have to be ready for empty data.
    void versionCheck(const std::string& version, const std::string& code);
    void loginCache(const std::string& device, const std::string& version, const std::string& sid, const std::string& code,
                    const std::string& email, const std::string& pw);
    void isBindCache(const std::string& device, const std::string& code, const std::string& uid);
    void bindCache(const std::string& email, const std::string& pw, const std::string& flag, const std::string& code,
                   const std::string& sid, const std::string& uid, const std::string& facebook);
    void revokeBind(const std::string& device, const std::string& code, const std::string& uid, const std::string& loginFlag);
    void facebookLogin(const std::string& facebookId);
    void createUserCache(const std::string& device, const std::string& version, const std::string& sid, const std::string& code,
                         const std::string& email, const std::string& pw);
    void servers(const std::string& uid, const std::string& code);
    void switchUserLogin(const std::string& email, const std::string& pw, const std::string& deviceId, const std::string& code,
                         const std::string& sid, const std::string& uid, const std::string& facebook);
    // Waiting for an answer to the `AD` calls is no use with `AccountService`, which gives none.
    void ADInitWithParam(const std::string& facebookId, const std::string& appsFlyerKey, const std::string& chartBoostAppId,
                         const std::string& chartBoostAppSignature, const std::string& appsFlyerId);
    void ADActivate();
    void ADPurchase(const std::string& money);
    void SDKInit(const std::string& code, const std::string& device, const std::string& version, const std::string& debug);
    void DoLogin();
    void login(const std::string& device, const std::string& version, const std::string& sid, const std::string& code,
               const std::string& email, const std::string& pw);
    void createUserAndLogin(const std::string& device, const std::string& version, const std::string& sid,
                            const std::string& code, const std::string& email, const std::string& pw);
    void isBind(const std::string& device);
    void bind(const std::string& email, const std::string& pw, const std::string& flag, const std::string& code,
              const std::string& sid, const std::string& uid);
    void ADInit();
    void ADCustomEvent(const std::string& event);

private:
    // The single way out for all the methods above. `name` also decides the name of the answer's
    // event.
    void call(const char* name, std::vector<std::string> arguments);

    // Null when no component could be made. `call` then answers by itself.
    Ref<AccountComponent> component_;
};

} // namespace game
