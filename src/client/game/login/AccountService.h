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

    void call(const std::string& name, const std::vector<std::string>& arguments) override;

private:
    std::string base_;
};

} // namespace game
