#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
class PageIndicator;
} // namespace rt

namespace game {

/// What each VIP level gives, a page each.
class VipDetailScreen : public BaseScreen {
public:
    VipDetailScreen();

    /// `level` chooses the page.
    void applyProperties(const Value& properties) override;
    void setLevel(int level);

protected:
    void assetsLoaded() override;

private:
    void createPages(double y, double height);
    void showPage();
    void onPlayerData(const Value& data);

    int level_ = 0;
    Ref<List> pages_;
    Ref<PageIndicator> dots_;
};

} // namespace game
