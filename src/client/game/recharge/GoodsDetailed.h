#pragma once

#include "client/Using.h"
#include "client/game/recharge/ProductData.h"
#include "runtime/controls/Control.h"

namespace rt {
class Label;
}

namespace game {

class PayItemInfo;

/// All that a product brings, on a sheet as high as the screen.
class GoodsDetailed : public Control {
protected:
    GoodsDetailed(Ref<ProductData> product, double width, double margin);

    void initialize() final;
    /// Without an offer only the card is there.
    virtual void addCard() = 0;
    virtual void addContent() = 0;

    void addCard(const char* picture, double head);
    void addPercent(double y);
    void addAmount(double y);
    /// Returns the height of the list, at most `most`.
    double addContents(double y, double most, const char* separator);
    void addGet(double y);
    void close();

    const Ref<ProductData> product_;
    const Ref<PayItemInfo> offer_;
    const double width_, height_;
};

/// For a limited time.
class GoodsDetailed_1 : public GoodsDetailed {
public:
    explicit GoodsDetailed_1(Ref<ProductData> product) : GoodsDetailed(std::move(product), 631, 100) {}

protected:
    void addCard() override { GoodsDetailed::addCard("bg5", 60); }
    void addContent() override;

private:
    void showTime();

    Ref<Label> time_;
};

/// A promotion or a special offer.
class GoodsDetailed_2 : public GoodsDetailed {
public:
    explicit GoodsDetailed_2(Ref<ProductData> product) : GoodsDetailed(std::move(product), 622, 20) {}

protected:
    void addCard() override { GoodsDetailed::addCard("bg4", 380); }
    void addContent() override;
};

} // namespace game
