#pragma once

#include <array>

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

class TechCDSBar;
class TechClassifyItem;

/// The laboratory: the research that runs, and the ways to the trees.
class Academy : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

    std::array<Ref<TechClassifyItem>, 3> items; ///< the rows of the categories; the guide points at the first

protected:
    void made() override;

private:
    void startGuide();
    void setListData();
    void onQueueChange();

    Ref<ScrollContainer> list_;
    Ref<TechCDSBar> bar_;
};

} // namespace game
