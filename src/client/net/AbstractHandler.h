#pragma once

#include <initializer_list>

#include "client/core/SceneManager.h"
#include "client/net/ProcessMessage.h"

namespace game {

/// Writes the server's messages into the managers of one feature. A subclass registers its heads when it is
/// made, which is before any manager exists.
class AbstractHandler {
public:
    AbstractHandler() : _sceneManager(SceneManager::getInstance()) {}
    virtual ~AbstractHandler() = default;
    AbstractHandler(const AbstractHandler&) = delete;

protected:
    /// Calls a method of the subclass with each message of a head, `{head, data}`.
    template <class Handler> void listen(int head, void (Handler::*receive)(const Value& message))
    {
        ProcessMessage::register_(
            head, [self = static_cast<Handler*>(this), receive](const Value& message) { (self->*receive)(message); });
    }
    /// Gives a method of the subclass the data of each message of a head that several features share. It takes the
    /// feature's own keys; a missing one changes nothing.
    template <class Handler> void share(int head, void (Handler::*take)(const Value& data))
    {
        ProcessMessage::share(
            head, [self = static_cast<Handler*>(this), take](const Value& message) { (self->*take)(message["data"]); });
    }
    /// Messages of the feature that nobody reads.
    static void ignore(std::initializer_list<int> heads)
    {
        for (const int head : heads)
            ProcessMessage::register_(head, [](const Value&) {});
    }

    SceneManager& _sceneManager;
};

} // namespace game
