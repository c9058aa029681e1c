#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

/// A kind of goods: what it is, how many are there, and its price. A tap leads to its pop-up.
class GoodsItem : public Container {
public:
    enum class Place { Store, StockingList };

    GoodsItem(Value goods, Place place) : goods_(std::move(goods)), place_(place) {}

    void showCounts(); ///< anew, after they have changed in the goods

protected:
    void made() override;

private:
    void addPrice();
    void addFavorite();
    void open();
    void openFavorites();

    Value goods_;
    Place place_;
    Ref<Label> stock_;
    Ref<Button> favorite_;
};

} // namespace game
