#pragma once

#include "client/baseUI/WidePop.h"

namespace game {

/// A window about one kind of goods: what it is, how many are there, and what one costs.
class GoodsPop : public WidePop {
public:
    void closePop() override;

protected:
    static constexpr double HEAD = 236; ///< below it is room for more

    /// `goods` is the cell's own object; `price` its key of the price.
    GoodsPop(double height, Value goods, const char* price);

    void initUI() override;
    virtual void stockChanged() {}
    bool isAbout(const Value& data) const { return data["shop_id"].toInt() == goods_["shopId"].toInt(); }
    const char* currencyIcon() const;

    Value goods_;
    const char* price_;

private:
    void showStock();
    void takeStock(const Value& data);

    Ref<Label> stock_;
};

} // namespace game
