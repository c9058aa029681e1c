#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// A line of a player's statistics.
class ProfileCell : public Container {
public:
    struct Row {
        std::string left;
        double right;
        Container* parent;
    };
    /// Shows the row and goes into its parent.
    void update(const Row& row);

protected:
    void made() override;

private:
    Ref<Label> left_, right_;
};

} // namespace game
