#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// An arrow that keeps poking at a place. Its own place is that of its tip; unturned it points to the right.
class Arrow : public Container {
public:
    explicit Arrow(const char* atlas) : atlas_(atlas) {}

    /// Begins to poke anew.
    void refresh();

protected:
    void made() override;

private:
    const char* atlas_;
    Ref<Container> picture_;
};

} // namespace game
