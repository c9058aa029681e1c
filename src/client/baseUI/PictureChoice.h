#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class List;
}

namespace game {

class AcceptBar;

/// Pictures in a grid, one of which is chosen and accepted.
class PictureChoice : public Container {
public:
    using Path = std::function<std::string(const Value& row)>;

    /// `accept` gets the row of the chosen picture.
    PictureChoice(double height, const Value& rows, Path pathOf, std::function<void(const Value& row)> accept);

    void select(int index);

private:
    Ref<List> grid_;
    Ref<AcceptBar> bar_;
};

} // namespace game
