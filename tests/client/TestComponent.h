/*
 * Takes the place of the platform's account component: it writes down each call as a line of text,
 * and the test sends the answers when it chooses.
 */
#pragma once

#include <string>
#include <vector>

#include "client/game/login/AccountComponent.h"

namespace game {

/// Remembers the calls; the test answers them.
class TestComponent : public AccountComponent {
public:
    void call(const std::string& name, const std::vector<std::string>& arguments) override
    {
        std::string line = name;
        // An empty argument still adds its bar, so "a", "" and "b" give "name|a||b" and positions
        // stay countable.
        for (const std::string& argument : arguments)
            line += "|" + argument;
        calls.push_back(line);
    }
    void answer(const char* name, const std::string& text) { onStatus("halvrek_" + std::string(name), text); }

    std::vector<std::string> calls; ///< "name|argument|argument"
};

} // namespace game
