#pragma once

#include "client/Using.h"
#include "runtime/display/Image.h"

namespace game {

class StartFinishPoint;

/// One footprint, in the colour of whose march it is.
class TroopPathCellView {
public:
    static Ref<DisplayObject> create(const StartFinishPoint& path, int index);
};

} // namespace game
