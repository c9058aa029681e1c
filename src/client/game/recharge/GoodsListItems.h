#pragma once

#include "client/game/recharge/BaseGoodsListItem.h"

namespace rt {
class Label;
}

namespace game {

/// Fuel that is always sold.
class GoodsListItem_0 : public BaseGoodsListItem {
public:
    using BaseGoodsListItem::BaseGoodsListItem;

protected:
    void made() override;
};

/// For a limited time, which it counts down.
class GoodsListItem_1 : public BaseGoodsListItem {
public:
    using BaseGoodsListItem::BaseGoodsListItem;

protected:
    void made() override;

private:
    void showTime();

    Ref<Label> time_;
};

/// A promotion or a special offer.
class GoodsListItem_2 : public BaseGoodsListItem {
public:
    using BaseGoodsListItem::BaseGoodsListItem;

protected:
    void made() override;
};

} // namespace game
