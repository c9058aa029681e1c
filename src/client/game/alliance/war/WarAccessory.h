#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// One war: who fights whom and where, how many troops are in it, and what it is doing.
class WarAccessory : public Container {
public:
    static constexpr double HEIGHT = 170;

    /// The arrow says that a tap leads on.
    explicit WarAccessory(Value war, bool hasArrow = true);

protected:
    void made() override;

private:
    void addLine(double y, const char* key, const std::string& text);

    const Value data;
    const bool hasArrow_;
};

} // namespace game
