#pragma once

#include "client/baseUI/DetailsPanel.h"

namespace rt {
class GroupedList;
}

namespace game {

/// Who marches or camps there: the hero and the troops, or what a caravan carries. Whoever opens it has asked
/// the server.
class SeeTroopsUI : public DetailsPanel {
protected:
    void initBg(int panelHeight) override;
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

private:
    void showTroops(const Value& data);

    Ref<GroupedList> list_;
};

} // namespace game
