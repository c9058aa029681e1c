#pragma once

#include <string_view>

#include "runtime/display/Geometry.h"

namespace rt {

/// Whoever has the keyboard. The window hands it what is typed and composed.
class TextTarget {
public:
    enum class Key { Left, Right, Up, Down, Home, End, Backspace, Delete, Return, SelectAll, Copy, Cut, Paste };

    virtual void typed(std::string_view text) = 0;
    /// Text that an input method is still working on; empty when it is done or given up.
    virtual void composing(std::string_view text) = 0;
    virtual void key(Key key, bool shift) = 0;
    /// On the stage; input methods open their window beside it.
    virtual Rect caretOnStage() const = 0;

    /// The one with the keyboard, or null. It must let go before it ends.
    static TextTarget* focused() { return focused_; }
    static void focus(TextTarget* target) { focused_ = target; }

protected:
    ~TextTarget() = default;

private:
    static inline TextTarget* focused_ = nullptr;
};

} // namespace rt
