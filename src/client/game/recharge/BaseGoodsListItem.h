#pragma once

#include <string>

#include "client/Using.h"
#include "client/game/recharge/ProductData.h"
#include "runtime/display/Container.h"

namespace game {

class PayItemInfo;

/// A product in the store: what it brings, what it costs, and the button that buys it.
class BaseGoodsListItem : public Container {
public:
    explicit BaseGoodsListItem(Ref<ProductData> product);

    /// The row for a type of offer; null for a type that isn't known.
    static Ref<BaseGoodsListItem> factory(int type, const Ref<ProductData>& product);
    /// -1 for a product that the catalogue lacks.
    static int getGoodsType(const ProductData& product);

    const Ref<ProductData>& gvo() const { return gvo_; }
    void setGvo(Ref<ProductData> product);
    virtual void refresh() {}

    int id = 0; ///< of the product

protected:
    static constexpr double kWidth = 640, kEdge = 26, kLine = 74;

    /// A card with a head of this height, as high as its content needs.
    void addCard(const char* picture, double head, double height);
    void addAmount(double y);
    void addPercent(double x, double y, double width);
    /// The alliance's gift and the items, as many lines as there is room for. Returns their number.
    int addLines(double y, int most);
    /// How many lines `addLines` will make.
    int countLines(int most) const;
    void addMoreAndGet(double y);
    void addGet(double y);

    Ref<ProductData> gvo_;
    Ref<PayItemInfo> rPS; ///< as it was when the row was made
};

} // namespace game
