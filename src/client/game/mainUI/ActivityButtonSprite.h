#pragma once

#include <vector>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class IMainUIActivityButton;

/// The HUD's grid of activity buttons. Each has its own place at the edges; one that leaves moves no other.
class ActivityButtonSprite : public Container {
public:
    ActivityButtonSprite();

    std::vector<Point> posArr; ///< the middles of the places

    /// Sets the places out, before the first button comes.
    void init(double width, double height);
    /// Makes the button of a `MainUIButtonID`, which is in the grid once at most.
    IMainUIActivityButton* addButton(int id);
    void removeButton(int id, bool dispose = true);

    static Ref<IMainUIActivityButton> factory(int id);

private:
    void placeButtons();

    std::vector<Ref<IMainUIActivityButton>> btns_; ///< in the order of their places
};

} // namespace game
