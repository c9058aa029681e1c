#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
class TabBar;
} // namespace rt

namespace game {

/// Everything that the store sells, and everything that the player owns.
class ItemScreen : public BaseScreen {
public:
    ItemScreen();

    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void createTabs();
    void onTab();
    Value rowOf(const Value& item) const;
    void takeItems(const Value& data);
    void leadGuideOn();
    DisplayObject* guideTarget() const;

    int uiType_ = 1;   ///< `UIType::STORE` or `BAG`
    int itemType_ = 1; ///< an `ItemType`
    Ref<TabBar> tabs_, kinds_;
    Ref<Label> noItems_;
    Ref<List> list_;
};

} // namespace game
