#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"
#include "runtime/display/Image.h"

namespace rt {
class Label;
}

namespace game {

class Icon;

struct BoxRewardItemData {
    int itemId = 0, num = 0;
    std::string name;
    int icon = 0;
    bool opened = false; ///< by the player; the others only show what they held
};

/// One of the boxes that the daily draw offers.
class BoxRewardItem : public LayoutGroup {
public:
    static constexpr const char* BOX_REWARD_ITEM_CLICKED_EVENT = "boxRewardItemClickedEvent";
    static constexpr double WIDTH = 222;

    BoxRewardItemData data;

    /// Also fills in what is inside, once that is known.
    void open();

protected:
    void made() override;

private:
    Ref<Image> box_;
    Ref<Icon> prize_;
    Ref<Label> name_;
};

} // namespace game
