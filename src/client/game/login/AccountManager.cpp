/*
 * Sends requests to the account library and passes its answers to the callers. Each request first
 * stores its question under the event's name with await(), then calls halvrek; answered() takes
 * the question out again, reads the answer and runs it. What login() learns goes into
 * App::accountData, which later requests read for the account's ids. A login runs on into
 * updateDatabase(), and giveUpLogin() cuts it off at whatever step it has reached.
 */
#include "client/game/login/AccountManager.h"

#include <utility>

#include "client/App.h"
#include "client/core/Log.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/HalvrekEvent.h"
#include "client/game/login/HalvrekSDK.h"
#include "client/game/login/ServerCode.h"
#include "client/game/login/UDID.h"
#include "client/game/media/SoundManager.h"
#include "client/globals/BaseConfig.h"
#include "client/hotUpdate/HotUpdate.h"
#include "client/loading/MainLoading.h"
#include "client/loading/StartFiles.h"
#include "client/utils/Localization.h"
#include "runtime/data/Json.h"
#include "runtime/device/Device.h"

namespace game {
namespace {

/// The game in the iOS store, the same for every edition. Put the real number here when it has one.
constexpr const char* kAppStoreNumber = "100000001";

/// A message before the interface exists, or over the loading screen.
void notice(const char* text, std::function<void()> pressed = {})
{
    Device::get().nativeAlert(Localization::getString("注意"), Localization::getString(text),
                              {{Localization::getString("OK"), std::move(pressed)}});
}

void noNetwork(std::function<void()> pressed)
{
    notice("您当前的网络连接异常！请检查您的网络设置，并重新启动游戏！", std::move(pressed));
}

void openStorePage() { Device::get().openBrowser(App::xml.child("google").child("storePage").attribute("url")); }

/// Absent stays absent: the binding screen then asks again.
std::optional<std::string> textOrNone(const Value& value)
{
    return value.isNull() ? std::nullopt : std::optional(value.toText());
}

} // namespace

AccountManager::AccountManager() = default;
AccountManager& AccountManager::getInstance()
{
    // Allocated and never deleted, so it isn't destroyed at exit while other static objects are
    // going away.
    static auto* const instance = new Ref<AccountManager>(make<AccountManager>());
    return **instance;
}

void AccountManager::init()
{
    // halvrek is null until this callback has run. The requests use it without asking, so none may
    // start earlier.
    UDID::getUDID([this] {
        halvrek = make<HalvrekSDK>();
        const BaseConfig config = App::gameConfig ? *App::gameConfig : BaseConfig();
        halvrek->ADInitWithParam(config.facebook_id, config.appsFlyer_devKey, config.chartboost_appID,
                                 config.chartboost_appSignature, kAppStoreNumber);
        halvrek->ADActivate();
    });
}

// Has to come before the call to the library, so that even an immediate answer finds its question.
void AccountManager::await(const char* event, Answer answer, Continue again)
{
    waiting_[event] = {std::move(answer), std::move(again)};
    halvrek->on(event, this, &AccountManager::answered);
}

void AccountManager::answered(Event& event)
{
    const auto found = waiting_.find(event.type);
    if (found == waiting_.end())
        return;
    const auto [answer, again] = std::move(found->second);
    // The question is removed before its answer runs, because the answer may ask the same again,
    // as a new login does. Erasing afterwards would throw away the new question.
    waiting_.erase(found);

    const std::string text = event.data.toText();
    // This answer is the bare id and not JSON, so it is passed on unparsed. An empty one gets
    // through as well.
    if (event.type == HalvrekEvent::FACEBOOK_LOGIN_EVENT) {
        answer(text);
        return;
    }
    // Text that can't be read as JSON counts as a failed connection. `again` may be empty, and
    // then "OK" only closes the notice.
    if (const auto value = json::read(text))
        answer(*value);
    else
        noNetwork(again);
}

// Remembers the number of the current login. If logins_ was 3 here and giveUpLogin() has made it 4
// by the time the player presses "OK", the step is dropped, so an old notice can't start a second
// login.
AccountManager::Continue AccountManager::retry(Continue step)
{
    return [this, step = std::move(step), login = logins_] {
        if (login == logins_)
            step();
    };
}

void AccountManager::newVersionCheck(Continue callback)
{
    const auto checked = [callback](const Value& answer) {
        App::accountData->hasNewVersion = answer["update"].toFlag();
        // With a newer version out, the callback is never called: the start ends at the notice,
        // and its button opens the store page.
        if (!App::accountData->hasNewVersion) {
            callback();
            return;
        }
        Log::add("----------Update-------");
        notice("游戏有新版本，请到应用商店更新！", openStorePage);
    };
    await(HalvrekEvent::VERSION_CHECK_EVENT, checked, retry([this, callback] { newVersionCheck(callback); }));
    halvrek->versionCheck(App::version, ServerCode::getCode());
}

void AccountManager::login(Continue callback)
{
    const Continue again = retry([this, callback] { login(callback); });
    // The warning comes once. The first failure to keep the id sets toldOfLoss_ and stops here,
    // and "OK" runs login() again. If keeping fails once more, the flag is already set and the
    // login goes on.
    if (!UDID::keep() && !std::exchange(toldOfLoss_, true))
        return notice("您的设备无法保存游戏账号！请清理存储空间，否则退出游戏后账号将会丢失。", again);

    const auto chosen = [this, callback, again](const Value& answer) {
        applyLogin(answer);
        // During maintenance the database isn't touched; "OK" asks the service again.
        if (App::accountData->isServerStop) {
            Log::add("----------服务器正在维护-------");
            notice("服务器正在维护，请稍候再试！", again);
            return;
        }
        updateDatabase(callback);
    };
    await(HalvrekEvent::LOGIN_CACHE_EVENT, chosen, again);
    // The account service chooses account and server, also after a switch.
    halvrek->loginCache(App::accountData->udid, App::version, "", ServerCode::getCode(), "", "");
}

// Stops a login at each place where it can wait: the counter disables retry notices, the erased
// question makes a late answer go unheard, and off() silences a running update. Does no harm when
// no login is under way.
void AccountManager::giveUpLogin()
{
    ++logins_;
    waiting_.erase(HalvrekEvent::LOGIN_CACHE_EVENT);
    // Clears the member, while the local reference keeps the update alive until its listeners are
    // gone.
    if (const Ref<HotUpdate> update = std::exchange(hotUpdate_, nullptr))
        update->off(this);
}

void AccountManager::applyLogin(const Value& answer)
{
    AccountData& account = *App::accountData;
    account.hotUpdateUrl = answer["client"].toText();
    account.canCheckHotupdate = answer["status"].toInt() != 0;
    account.isServerStop = answer["maintenance"].toInt() != 0;
    account.serverPort = answer["port"].toInt();
    account.serverName = answer["servername"].toText();
    account.sid = answer["sid"].toText();
    account.serverIP = answer["sip"].toText();
    account.uid = answer["uid"].toText();
    account.serverVersion = answer["version"].toText();
    account.bindingState = answer["userBindStatus"].toInt();
    // The answer doesn't carry the addresses, and those of the account before may not fit this
    // one. bindingCheck() fills them in.
    account.bindingEmail.reset();
    account.bindingFacebook.reset();
}

// Without an update check, the first login loads the local database and later ones keep what is
// loaded. With a check, the callback waits for the update's completion event.
void AccountManager::updateDatabase(Continue callback)
{
    if (!App::accountData->canCheckHotupdate) {
        // The game can't do without a database, so the first login loads the one at hand.
        if (App::database.isNull()) {
            // Without a readable database the login ends here, and the callback isn't called.
            if (!HotUpdate::loadLocal())
                return StartFiles::cannotRead("assets/data.bytes");
            SoundManager::getInstance().startLoadEffect();
        }
        callback();
        return;
    }
    if (App::mainLoading) {
        App::mainLoading->setTips(Localization::getString("正在检查更新..."));
        App::mainLoading->setProgress(0.98);
    }
    giveUpLogin(); // the update of an earlier one may still load
    hotUpdate_ = make<HotUpdate>();
    // The completion event is heard once, and the earlier update was silenced above, so one login
    // calls on at most once.
    hotUpdate_->once(HotUpdate::UPDATE_COMPLETE_EVENT, this, [this, callback](Event&) { databaseReady(callback); });
}

void AccountManager::databaseReady(const Continue& callback)
{
    hotUpdate_ = nullptr;
    SoundManager::getInstance().startLoadEffect();
    callback();
}

// If the answer can't be read, both fields stay as they were and the callback doesn't run.
void AccountManager::bindingCheck(Continue callback)
{
    await(HalvrekEvent::IS_BIND_CACHE_EVENT, [callback = std::move(callback)](const Value& answer) {
        App::accountData->bindingEmail = textOrNone(answer["email"]);
        App::accountData->bindingFacebook = textOrNone(answer["facebook"]);
        callback();
    });
    halvrek->isBindCache(App::accountData->udid, ServerCode::getCode(), App::accountData->uid);
}

// Only passes the status on. The bindings in App::accountData don't change until bindingCheck()
// reads them.
void AccountManager::binding(const std::string& userName, const std::string& pwd, const std::string& facebookId, Status callback)
{
    await(HalvrekEvent::BIND_CACHE_EVENT,
          [callback = std::move(callback)](const Value& answer) { callback(answer["status"].toText()); });
    halvrek->bindCache(userName, pwd, "1", ServerCode::getCode(), "", App::accountData->uid, facebookId);
}

void AccountManager::unbind(const std::string& bindType, Status callback)
{
    await(HalvrekEvent::REVOKE_CACHE_EVENT, [callback = std::move(callback)](const Value& answer) {
        const std::string status = answer["status"].toText();
        const std::string type = answer["loginFlag"].toText();
        // The type is taken from the answer, not from the request. The field becomes empty, not
        // absent, which means known to be unbound. Any other status or type leaves both fields
        // alone.
        if (status == "200" && type == AccountData::BINDING_TYPE_1)
            App::accountData->bindingEmail = "";
        if (status == "200" && type == AccountData::BINDING_TYPE_2)
            App::accountData->bindingFacebook = "";
        callback(status);
    });
    halvrek->revokeBind(App::accountData->udid, ServerCode::getCode(), App::accountData->uid, bindType);
}

void AccountManager::getFacebookName(Status callback)
{
    await(HalvrekEvent::FACEBOOK_LOGIN_EVENT, [callback = std::move(callback)](const Value& answer) {
        const std::string id = answer.toText();
        // The callback still runs after the alert, so callers have to expect an empty id.
        if (id.empty())
            Device::get().nativeAlert($("Alert"), $("无法获取Facebook数据"), {{$("OK"), {}}});
        callback(id);
    });
    halvrek->facebookLogin(App::gameConfig ? App::gameConfig->facebook_id : "");
}

void AccountManager::getServerList(Continue callback)
{
    await(HalvrekEvent::SERVER_EVENT, [callback = std::move(callback)](const Value& answer) {
        // An answer that isn't a list is stored as null, as if none had come yet, but the callback
        // runs all the same.
        App::accountData->serverList = answer.isList() ? answer : Value();
        callback();
    });
    halvrek->servers(App::accountData->uid, ServerCode::getCode());
}

// App::accountData still names the old game when the status arrives; login() has to run again to
// learn the new one.
void AccountManager::createNewGame(const std::string& sid, Status callback)
{
    await(HalvrekEvent::CREATE_USER_CACHE_EVENT,
          [callback = std::move(callback)](const Value& answer) { callback(answer["status"].toText()); });
    halvrek->createUserCache(App::accountData->udid, App::version, sid, ServerCode::getCode(), "", "");
}

// As with a new game, only a status comes back, and account and server stay as they were until the
// next login().
void AccountManager::switchAccount(const std::string& email, const std::string& pwd, const std::string& facebookId,
                                   Status callback)
{
    await(HalvrekEvent::SWITCH_LOGIN_CACHE_EVENT,
          [callback = std::move(callback)](const Value& answer) { callback(answer["status"].toText()); });
    halvrek->switchUserLogin(email, pwd, App::accountData->udid, ServerCode::getCode(), "", "", facebookId);
}

} // namespace game
