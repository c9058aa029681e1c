#pragma once

#include <functional>
#include <vector>

#include "client/Using.h"
#include "runtime/controls/List.h"

namespace game {

/// The lines of a talk, the newest at the bottom. What a line looks like is its maker's; only lines in sight are made.
class ChatColumn : public List {
public:
    explicit ChatColumn(RowView makeRow) : makeRow_(std::move(makeRow)) {}

    /// Adds lines. A column of 50 or more first loses its 20 oldest ones, once for each call.
    /// A reader who is near the end is taken to the newest line; whoever reads further up or scrolls by hand stays there.
    void append(const std::vector<Value>& lines, bool toEnd = false);
    /// Takes lines out; the others stay where they are read.
    void removeIf(const std::function<bool(const Value& line)>& goes);
    int length() const { return dataProvider()->length(); }

protected:
    void made() override;

private:
    void scrollToEnd();
    void follow();

    const RowView makeRow_;
    bool follows_ = false; ///< to the newest line, once the finger has left
};

} // namespace game
