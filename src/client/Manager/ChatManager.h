#pragma once

#include <array>

#include "client/core/BaseManager.h"

namespace game {

/// Chat lines of the world, alliance and private channels.
class ChatManager : public BaseManager {
public:
    std::array<Value, 3> contents = emptyContents(); ///< a list of lines for each channel

    void reset() override { contents = emptyContents(); }

private:
    static std::array<Value, 3> emptyContents() { return {Value::list(), Value::list(), Value::list()}; }
};

} // namespace game
