#pragma once

#include "client/Using.h"
#include "client/game/recharge/ProductData.h"
#include "runtime/display/Container.h"

namespace game {

/// The button that lists all that an offer brings.
class SubBtnItem : public Container {
public:
    explicit SubBtnItem(Ref<ProductData> product) : product_(std::move(product)) {}

protected:
    void made() override;

private:
    void showDetails();

    Ref<ProductData> product_;
};

} // namespace game
