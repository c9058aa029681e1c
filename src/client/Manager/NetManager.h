#pragma once

#include <memory>

#include "client/core/BaseManager.h"

namespace game {

class ProcessMessage;

/// Holds the dispatcher of server messages.
class NetManager : public BaseManager {
public:
    NetManager();

    std::unique_ptr<ProcessMessage> processMessage;
};

} // namespace game
