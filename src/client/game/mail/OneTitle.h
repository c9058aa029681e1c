#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// Heads a section, with its text at the left.
class OneTitle : public Container {
public:
    void update(const std::string& text);

protected:
    void made() override;

private:
    Ref<Label> text_;
};

} // namespace game
