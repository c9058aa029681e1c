/*
 * Answers the account calls of the client, mostly as JSON. Storage holds accounts by uid, and
 * three indexes that lead to a uid: `devices`, `email` and `facebook`. A device plays the account
 * that its entry names; binding adds an address or Facebook id to an account, and change uses it
 * to point another device there. Account and index must be changed together, as bind and release
 * do.
 */
#include "localserver/service/AccountService.h"

#include <algorithm>
#include <openssl/crypto.h>
#include <openssl/evp.h>

#include "localserver/service/Realm.h"
#include "localserver/service/SigningKey.h"
#include "runtime/data/Hash.h"
#include "runtime/data/Json.h"

namespace server {

namespace {

constexpr int kFirstAccount = 1'000'001;
constexpr const char* kFacebookId = "100000000000001"; // the one Facebook player of this machine

// Gives 64 hex digits, or an empty text on failure. The scrypt costs are not stored with the
// account, so other numbers here would make every kept hash useless. These need about 16 MiB,
// below the limit of 64 MiB.
std::string hash(const std::string& password, const std::string& salt)
{
    std::string key(32, '\0');
    const bool made =
        EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()), salt.size(),
                       1 << 14, 8, 1, 64 << 20, reinterpret_cast<unsigned char*>(key.data()), key.size()) == 1;
    return made ? rt::hash::hex(key) : std::string();
}

bool matches(const Value& account, const std::string& password)
{
    const std::string kept = account["hash"].toText();
    const std::string given = hash(password, account["salt"].toText());
    // An account without a password has no hash and never matches, not even when hashing fails and
    // both texts are empty. CRYPTO_memcmp reads the same length from both, so the sizes are
    // compared first.
    return !kept.empty() && kept.size() == given.size() && CRYPTO_memcmp(kept.data(), given.data(), kept.size()) == 0;
}

Value status(const char* code) { return Value::object({{"status", code}}); }

} // namespace

std::string AccountService::answer(std::string_view call, const std::map<std::string, std::string>& arguments, const Place& place)
{
    // A missing argument reads as empty, and a long one is cut to 256 bytes.
    const auto a = [&arguments](int place) {
        const auto found = arguments.find("a" + std::to_string(place));
        return found == arguments.end() ? std::string() : found->second.substr(0, 256);
    };
    Value answer;
    // A call whose arguments fail the condition beside its name falls through to the last branch
    // and gets an empty answer.
    if (call == "version_check")
        answer = Value::object({{"update", place.newVersion}});
    else if (call == "login_cache" && !a(0).empty())
        answer = login(a(0), place);
    else if (call == "is_login_cache" && !account(a(2)).isNull())
        answer = Value::object({{"email", account(a(2))["email"].toText()}, {"facebook", account(a(2))["facebook"].toText()}});
    else if (call == "bind_cache")
        answer = status(bind(a(5), a(0), a(1), a(6)));
    else if (call == "revoke_cache") {
        answer = status(release(a(0), a(2), a(3)));
        answer.set("loginFlag", a(3));
    } else if (call == "switch_login_cache")
        answer = status(change(a(2), a(0), a(1), a(6)));
    else if (call == "create_user_cache" && !a(0).empty() && a(2) == realm::kId) {
        // The device gets a new account even if it had one. The old one stays stored and can be
        // found again by what was bound to it.
        open(a(0));
        answer = status("100");
    } else if (call == "server") {
        answer = Value::list({Value::object({{"sid", realm::kId}, {"name", realm::kName}, {"loged", !account(a(0)).isNull()}})});
    } else if (call == "facebook_login")
        return kFacebookId;
    else
        return {};
    return rt::json::write(answer);
}

void AccountService::keep(const Value& account) { storage_.save("accounts", account["uid"].toText(), account); }

Value AccountService::open(const std::string& device)
{
    // Without a stored number the first account gets 1000001, the next 1000002. The number is
    // saved before the account, so a stop in between skips a number and doesn't give it twice.
    const int number = std::max(kFirstAccount, storage_.load("service", "lastAccount").toInt() + 1);
    storage_.save("service", "lastAccount", number);
    const Value account = Value::object({{"uid", std::to_string(number)}});
    keep(account);
    storage_.save("devices", device, account["uid"]);
    return account;
}

Value AccountService::accountOf(const std::string& device)
{
    // An unknown device gives an empty uid, which leads to no account, so it gets a new one here.
    const Value known = account(storage_.load("devices", device).toText());
    return known.isNull() ? open(device) : known;
}

// `key` names the index in the storage; the entry there is only a uid, so the account is loaded in
// a second step.
Value AccountService::findBy(const std::string& key, const std::string& value)
{
    return value.empty() ? Value() : account(storage_.load(key, value).toText());
}

Value AccountService::login(const std::string& device, const Place& place)
{
    const Value account = accountOf(device);
    const bool bound = account["email"].toFlag() || account["facebook"].toFlag();
    return Value::object({{"client", place.updates},
                          {"status", 1},
                          {"maintenance", place.maintenance ? 1 : 0},
                          {"port", place.gamePort},
                          {"userBindStatus", bound ? 1 : 0},
                          {"servername", realm::kName},
                          {"sid", realm::kId},
                          {"sip", "127.0.0.1"},
                          {"uid", account["uid"]},
                          {"version", "1.0"}});
}

const char* AccountService::bind(const std::string& uid, const std::string& email, const std::string& password,
                                 const std::string& facebook)
{
    Value account = this->account(uid);
    if (account.isNull() || (facebook.empty() && (email.empty() || password.empty())))
        return "103";
    // The same word is the field of the account and the name of the index. A Facebook id goes
    // before an e-mail address when both are given.
    const char* key = facebook.empty() ? "email" : "facebook";
    const std::string& value = facebook.empty() ? email : facebook;
    // What is bound has to be released before something else of its kind can take its place.
    if (account[key].toFlag())
        return "107 "; // the client knows this code with its blank
    // An address or id leads to one account at most.
    if (!findBy(key, value).isNull())
        return "104";
    if (facebook.empty()) {
        // Each binding gets a new salt. The hash is made before the account is touched, so a
        // failure changes nothing.
        const std::string salt = SigningKey::newId(), hashed = hash(password, salt);
        if (hashed.empty())
            return "103";
        account.set("salt", salt);
        account.set("hash", hashed);
    }
    account.set(key, value);
    keep(account);
    storage_.save(key, value, uid);
    return "100";
}

const char* AccountService::release(const std::string& device, const std::string& uid, const std::string& kind)
{
    const bool byEmail = kind == "1";
    Value account = this->account(uid);
    // Only the device that plays this account now can release it.
    if (account.isNull() || storage_.load("devices", device).toText() != uid)
        return byEmail ? "201" : "202";
    const char* key = byEmail ? "email" : "facebook";
    // Kept before the field is removed, as it is the key of the index entry that has to go too.
    const std::string bound = account[key].toText();
    if (!account.remove(key))
        return "203";
    storage_.remove(key, bound);
    // Salt and hash belong to the address. The entry of the device stays, so it goes on playing
    // this account.
    if (byEmail) {
        account.remove("salt");
        account.remove("hash");
    }
    keep(account);
    return "200";
}

const char* AccountService::change(const std::string& device, const std::string& email, const std::string& password,
                                   const std::string& facebook)
{
    const Value account = facebook.empty() ? findBy("email", email) : findBy("facebook", facebook);
    // An unknown address and a wrong password give the same code. The password is asked for only
    // with an e-mail address.
    if (device.empty() || account.isNull() || (facebook.empty() && !matches(account, password)))
        return "106";
    // Only the entry of this device changes; the account it played before stays in the storage.
    storage_.save("devices", device, account["uid"]);
    return "100";
}

} // namespace server
