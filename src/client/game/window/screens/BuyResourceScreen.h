#pragma once

#include <string>

#include "client/core/BaseScreen.h"

namespace rt {
class List;
class TabBar;
} // namespace rt

namespace game {

/// Items that give a resource, a tab for each resource.
class BuyResourceScreen : public BaseScreen {
public:
    BuyResourceScreen();

    std::string needType; ///< the `CostData` key of the tab that is open first

    void applyProperties(const Value& properties) override { needType = properties["needType"].toText(); }
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void createTabs();
    void onTab();
    Ref<DisplayObject> createRow(const Value& row);
    void takeStocks(const Value& data);
    void takeItems(const Value& data);

    std::string activeType_;
    Ref<TabBar> tabs_;
    Ref<List> list_;
};

} // namespace game
