#pragma once

#include "client/game/alliance/war/WarMarchesScreen.h"

namespace rt {
class Button;
}

namespace game {

/// An attack on a member, and the marches that come to his help.
class WarHelpDetailScreen : public WarMarchesScreen {
public:
    WarHelpDetailScreen() : WarMarchesScreen("defList_update") {}

protected:
    double createOrders(double y) override;
    void updateOrders() override;
    Ref<DisplayObject> createRow(const Value& row) override;

private:
    void relieve();

    Ref<Button> relief_;
};

} // namespace game
