#pragma once

#include <array>
#include <cstdint>
#include <memory>

#include "runtime/display/Geometry.h"
#include "runtime/display/Texture.h"

namespace rt {

class DisplayObject;

/// Turns the tree into few draw calls: one for each run of quads with the same page and state.
class Painter {
public:
    Painter();
    ~Painter();

    void begin(double width, double height, std::uint32_t color);
    void end();

    /// Draws an object with its place, alpha, clip and filter. Containers call it for their children.
    void paint(DisplayObject& object);
    /// A texture stretched over `target`, in the coordinates of the object being painted.
    void texture(const Texture& texture, const Rect& target, std::uint32_t color = 0xFFFFFF);
    /// A part of a texture, in its pixels.
    void part(const Texture& texture, const Rect& source, const Rect& target, std::uint32_t color = 0xFFFFFF);
    void fill(const Rect& target, std::uint32_t color, double alpha = 1);

    int drawCalls() const;
    int quads() const;

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};

} // namespace rt
