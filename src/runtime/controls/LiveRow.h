#pragma once

namespace rt {

/// A row's view that shows changes inside its row object by itself. It keeps its buttons and the touches on
/// them; any other view is made again.
class LiveRow {
public:
    virtual ~LiveRow() = default;
    virtual void rowChanged() = 0;
};

} // namespace rt
