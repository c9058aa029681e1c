#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// Heads a section, with its text at the left. A second one stands at the right edge, or above the right of two columns.
class OneTitle : public Container {
public:
    static constexpr double HEIGHT = 50;

    void update(const std::string& text);
    void setTotal(const std::string& total);
    void setSecond(const std::string& text);

protected:
    void made() override;

private:
    Ref<Label> text_;
};

} // namespace game
