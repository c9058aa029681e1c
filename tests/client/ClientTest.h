#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

#include "client/App.h"
#include "client/core/SceneManager.h"
#include "runtime/core/Loop.h"
#include "runtime/device/Device.h"

namespace game {

/// Forgets all that outlives a test: loop, device, log, connection, `App`, the player, managers and bound tables.
void startOver(const Profile& profile = {});

/// Each test begins with a client that knows nothing, on a clock turned by hand.
class ClientTest : public testing::Test {
protected:
    using Texts = std::vector<std::string>;

    ClientTest() { startOver(); }
    ~ClientTest() override { startOver(); }

    static void run(double ms) { Loop::get().advance(ms); }

    static Value table(const Value& rows);
    /// Tables as `{"name":[{"id":1,...},...],...}` in place of those there are.
    static void useTables(const char* json);
    /// Changes a table for the rest of the test.
    static void setCell(const char* table, int id, std::string_view column, Value value);

    /// Lets a message of the server arrive, with its data as JSON.
    static void receive(int head, const std::string& data);
    /// Writes all requests into `sent` from now on, but for the clock's own. None of them keeps the screen busy.
    void watchRequests();
    /// What came since the last call.
    static Texts taken(Texts& lines) { return std::exchange(lines, {}); }
    Texts taken() { return taken(sent); }

    Texts sent; ///< "head text"
    SceneManager& managers = SceneManager::getInstance();
};

} // namespace game
