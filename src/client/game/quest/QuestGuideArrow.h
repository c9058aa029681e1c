#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The arrow that bounces at the place where a quest is done. Its own place is that of its tip.
class QuestGuideArrow : public Container {
public:
    static constexpr int UP = 1;
    static constexpr int DOWN = 2;

    void pointAt(Container& parent, Point tip, int direction);
    /// Begins to bounce anew.
    void refresh();

protected:
    void made() override;

private:
    Ref<Container> picture_;
};

} // namespace game
