#pragma once

#include "client/Using.h"
#include "runtime/display/Image.h"

namespace game {

/// The ground of a row that stands in no list; the rows of lists have it from the theme. The margin within it
/// keeps it apart from the next one.
class Card : public NineSlice {
public:
    Card(double width, double height);
};

} // namespace game
