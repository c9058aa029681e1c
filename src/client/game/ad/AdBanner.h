/*
 * Declares a banner whose content follows from the product it holds. Handing it another product
 * redraws it, so one banner can be used again for several in turn.
 */
#pragma once

#include "client/Using.h"
#include "client/core/ITimeCounter.h"
#include "client/game/recharge/ProductData.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// Advertises one product.
class AdBanner : public Container, public ITimeCounter {
public:
    static constexpr double WIDTH = 640, HEIGHT = 94;

    explicit AdBanner(Ref<ProductData> product = {}) : data_(std::move(product)) {}

    const Ref<ProductData>& data() const { return data_; }
    void setData(Ref<ProductData> product);
    void updateTime() override;

protected:
    void made() override;
    void enteredStage() override;
    void leftStage() override;

private:
    void draw();

    Ref<ProductData> data_;
    // Null while there is no offer, so check it before use.
    Ref<Label> time_;
};

} // namespace game
