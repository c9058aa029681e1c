#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A hint in its box, as high as its text needs.
class TipBox : public Container {
public:
    explicit TipBox(std::string text, std::uint32_t color = 0xC9AB8F, double width = 600);

protected:
    void made() override;

private:
    std::string text_;
    std::uint32_t color_;
    double width_;
};

} // namespace game
