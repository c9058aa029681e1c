#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A number in pictures of digits.
class RechargeNumber : public Container {
public:
    RechargeNumber() = default;
    explicit RechargeNumber(int number) { setNum(number); }

    // They count from the next number on.
    std::string atlasName = "recharge";
    std::string texturePrefixName;
    bool useComma = true; ///< between thousands

    void setNum(int number);
    int num() const { return num_; }

private:
    int num_ = 0;
};

} // namespace game
