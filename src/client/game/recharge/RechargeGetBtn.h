#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class TextField;
}

namespace game {

/// Buys: what it does above what it costs. Its button's "triggered" comes up through it.
class RechargeGetBtn : public Container {
public:
    explicit RechargeGetBtn(std::string label, std::string price = {});

    void setPriceLocale(const std::string& price);

protected:
    void made() override;

private:
    std::string label_, text_;
    Ref<TextField> price_;
};

} // namespace game
