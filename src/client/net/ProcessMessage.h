#pragma once

#include <functional>
#include <memory>
#include <unordered_map>
#include <vector>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

class AbstractHandler;

/// Takes every server message to the one function that is registered for its head.
class ProcessMessage {
public:
    using Function = std::function<void(const Value& message)>;

    /// Makes the handlers of all features.
    ProcessMessage();
    ~ProcessMessage();

    /// The last function registered for a head is the one that runs.
    static void register_(int head, Function fun);
    /// For a message that several features share: each has a function for its own keys. They run after the one of the
    /// head, in the order of the handlers.
    static void share(int head, Function fun);
    void execute(const Value& message) const;

private:
    static inline std::unordered_map<int, Function> mapHandler_;
    static inline std::unordered_map<int, std::vector<Function>> shares_;
    std::vector<std::unique_ptr<AbstractHandler>> handlers_;
};

} // namespace game
