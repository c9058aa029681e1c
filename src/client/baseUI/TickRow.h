#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/controls/Control.h"

namespace rt {
class Check;
}

namespace game {

/// A row of a `TickList`: a box that shows whether `select` is set in its entry, and beside it what the entry says.
class TickRow : public Control {
public:
    static constexpr const char* TICKED = "ticked"; ///< bubbles, with the entry, when a hand has ticked or unticked it
    static constexpr double CONTENT_X = 85;         ///< the content may be 640 less this wide

    using Content = std::function<Ref<DisplayObject>(const Value& entry)>;

    TickRow(Value entry, Content content) : entry_(std::move(entry)), makeContent_(std::move(content)) {}

    void updateSelect(bool select);

protected:
    void made() override;
    void layout() override;

private:
    Value entry_;
    const Content makeContent_;
    Ref<Check> box_;
    Ref<DisplayObject> content_;
};

} // namespace game
