#pragma once

#include <functional>
#include <vector>

#include "client/Using.h"
#include "runtime/controls/Scroller.h"

namespace game {

/// The lines of a talk, the newest at the bottom. What a line looks like is its maker's.
class ChatColumn : public ScrollContainer {
public:
    using MakeRow = std::function<Ref<DisplayObject>(const Value& line)>;

    explicit ChatColumn(MakeRow makeRow) : makeRow_(std::move(makeRow)) {}

    /// Adds lines. A column of 50 or more first loses its 20 oldest ones, once for each call.
    /// A reader who is near the end is taken to the newest line; whoever reads further up stays there.
    void append(const std::vector<Value>& lines, bool toEnd = false);
    void clear();
    int length() const { return static_cast<int>(rows_.size()); }

protected:
    void made() override;

private:
    void trim();
    void scrollToEnd();

    const MakeRow makeRow_;
    std::vector<Ref<DisplayObject>> rows_;
};

} // namespace game
