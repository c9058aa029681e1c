#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Label.h"

namespace game {

/// Heads a section, with its text at the left. A second one stands at the right edge, or above the right of two columns.
class OneTitle : public Container {
public:
    void update(const std::string& text);
    void setTotal(const std::string& total);
    void setSecond(const std::string& text);

protected:
    void made() override;

private:
    Ref<Label> addText(const std::string& text, double x, double width, Align align = Align::Left);

    Ref<Label> text_;
};

} // namespace game
