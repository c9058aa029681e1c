#pragma once

#include <cstdint>
#include <string>

#include "client/themes/Ink.h"
#include "runtime/display/Container.h"

namespace game {

/// The name of a figure, and the figure at the right edge.
class StatLine : public rt::Container {
public:
    static constexpr double HEIGHT = 28;

    StatLine(double width, const std::string& name, const std::string& value, std::uint32_t valueColor = ink::BRIGHT);
};

/// A line in two columns.
class StatPair : public rt::Container {
public:
    static constexpr double WIDTH = 580;

    struct Figure {
        std::string name, value;
    };
    StatPair(const Figure& left, const Figure& right);
};

} // namespace game
