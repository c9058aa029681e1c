#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace rt {
class Label;
} // namespace rt

namespace game {

/// The network centre: the members of the alliance, to whom resources can be sent.
class NetworkContentInAlliance : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void showMembers();

    Ref<List> list_;
    Ref<Label> alone_; ///< shown to the only member
    Ref<Button> info_;
};

} // namespace game
