#pragma once

#include <unordered_map>

#include "client/core/HScreen.h"
#include "client/game/recharge/ProductData.h"
#include "runtime/data/Value.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

class IIAPManager;

/// The store: all products that are on sale.
class RechargePanel : public HScreen {
public:
    static void open();

    RechargePanel();

protected:
    void made() override;
    void assetsLoaded() override;

private:
    void addHeader();
    void addBody();
    void refreshProducts();
    void onProducts();
    void onOilChange();
    void close();

    Ref<IIAPManager> manager;
    Ref<Label> diamond;
    Ref<List> list; ///< makes one row for each product and keeps it
    double header_ = 0;
};

} // namespace game
