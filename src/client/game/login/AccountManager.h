#pragma once

#include <functional>
#include <map>
#include <string>

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

class HalvrekSDK;
class HotUpdate;

/// Everything that the game asks of the account service.
///
/// One request of a kind waits at a time: a new one takes the place of the last, whose caller hears
/// nothing more. An operation that gets no answer says so to the player and does not call on.
class AccountManager : public EventDispatcher {
public:
    using Continue = std::function<void()>;
    using Status = std::function<void(const std::string& status)>;

    static AccountManager& getInstance();

    /// Finds the device's id and starts the account library.
    void init();
    Ref<HalvrekSDK> halvrek;

    /// Calls on unless a newer client exists.
    void newVersionCheck(Continue callback);
    /// Learns account and game server, and brings the static database up to date.
    void login(Continue callback);
    /// A login that is still under way goes no further.
    void giveUpLogin();

    void bindingCheck(Continue callback);
    void binding(const std::string& userName, const std::string& pwd, const std::string& facebookId, Status callback);
    void unbind(const std::string& bindType, Status callback);
    /// The Facebook id, or an empty text.
    void getFacebookName(Status callback);

    void getServerList(Continue callback);
    void createNewGame(const std::string& sid, Status callback);
    void switchAccount(const std::string& email, const std::string& pwd, const std::string& facebookId, Status callback);

private:
    AccountManager();
    template <class T, class... Args> friend Ref<T> rt::make(Args&&... args);

    using Answer = std::function<void(const Value& answer)>;
    /// Without an answer there is a notice, whose "OK" goes on with `again`.
    void await(const char* event, Answer answer, Continue again = {});
    void answered(Event& event);

    /// The same step once more, unless another login has begun by then.
    Continue retry(Continue step);
    void applyLogin(const Value& answer);
    void updateDatabase(Continue callback);
    void databaseReady(const Continue& callback);

    struct Question {
        Answer answer;
        Continue again;
    };
    std::map<std::string, Question, std::less<>> waiting_;
    int logins_ = 0;
    bool toldOfLoss_ = false;
    Ref<HotUpdate> hotUpdate_;
};

} // namespace game
