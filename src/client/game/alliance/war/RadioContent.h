#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace rt {
class Label;
}

namespace game {

/// The survivor radio: troops of allies that stand in the player's base.
class RadioContent : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void showGuests(const Value& guests);

    Ref<ListCollection> guests_;
    Ref<Button> backBtn;
    Ref<Label> tips;
};

} // namespace game
