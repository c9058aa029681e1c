#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// The device's account library: named calls, answered later by a notice of two texts.
class AccountComponent : public Object {
public:
    /// `code` names the answer, `level` is its text, empty when the call failed.
    std::function<void(const std::string& code, const std::string& level)> onStatus;

    virtual void call(const std::string& name, const std::vector<std::string>& arguments) = 0;

    /// Makes the one for this device; null when it can't be had. Replaced by tests.
    static inline std::function<Ref<AccountComponent>()> create;
};

} // namespace game
