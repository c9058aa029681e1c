#pragma once

#include "client/core/SceneManager.h"
#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"
#include "runtime/data/Value.h"

namespace game {

/// Writes the server's messages into the managers of one feature. Subclasses register their heads when
/// they are made, before any manager exists.
class AbstractHandler {
public:
    AbstractHandler() : _sceneManager(SceneManager::getInstance()) {}
    virtual ~AbstractHandler() = default;
    AbstractHandler(const AbstractHandler&) = delete;

protected:
    /// `method` takes the message, `{head, data}`.
    template <class Handler>
    void on(int head, void (Handler::*method)(const Value& message))
    {
        ProcessMessage::register_(head, [self = static_cast<Handler*>(this), method](const Value& message) { (self->*method)(message); });
    }

    SceneManager& _sceneManager;
};

} // namespace game
