#pragma once

#include <map>
#include <string>
#include <string_view>

#include "localserver/Using.h"
#include "localserver/service/Storage.h"

namespace server {

/// Knows which game a device plays, and by which e-mail address or Facebook id it is found again.
/// Passwords are kept as salted hashes only; what is asked is never logged.
class AccountService {
public:
    /// What a login answer says about the servers around.
    struct Place {
        int gamePort = 0;
        std::string updates;
        bool maintenance = false;
        bool newVersion = false;
    };

    explicit AccountService(Storage& storage) : storage_(storage) {}

    /// Answers a call such as "login_cache" with its arguments a0, a1, ...; empty when it failed.
    std::string answer(std::string_view call, const std::map<std::string, std::string>& arguments, const Place& place);

private:
    /// Null when there is none.
    Value account(const std::string& uid) { return storage_.load("accounts", uid); }
    void keep(const Value& account);
    Value accountOf(const std::string& device); ///< made when the device is new
    Value open(const std::string& device);
    /// The account that an address or a Facebook id was bound to.
    Value findBy(const std::string& key, const std::string& value);

    Value login(const std::string& device, const Place& place);
    const char* bind(const std::string& uid, const std::string& email, const std::string& password, const std::string& facebook);
    const char* release(const std::string& device, const std::string& uid, const std::string& kind);
    const char* change(const std::string& device, const std::string& email, const std::string& password,
                       const std::string& facebook);

    Storage& storage_;
};

} // namespace server
