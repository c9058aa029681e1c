#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The arrows between the nodes of a tree, from its layout: `<root><item type="1"><pos x y img h/>...</item></root>`.
class TreeArrows : public Container {
public:
    /// Draws those of one tree in place of the last. The document and the pictures belong to `atlas`.
    void show(const std::string& document, int type, const std::string& atlas);
};

} // namespace game
