#pragma once

#include "client/game/login/AccountComponent.h"

namespace game {

/// The desktop's account library: it asks the account service over HTTP.
///
/// Passwords pass through here, so a service on another machine is reached by https only.
class AccountService : public AccountComponent {
public:
    /// `address` is HOST:PORT, or a whole http(s) address.
    explicit AccountService(const std::string& address);

    /// The service's web address, without a slash at its end.
    const std::string& address() const { return base_; }
    void call(const std::string& name, const std::vector<std::string>& arguments) override;

private:
    std::string base_;
};

} // namespace game
