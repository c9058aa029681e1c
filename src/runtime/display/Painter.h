#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "runtime/display/Geometry.h"
#include "runtime/display/Texture.h"

namespace rt {

class DisplayObject;

/// Turns the tree into few draw calls: one for each run of quads with the same state and a few pages.
///
/// Clips cut the quads themselves and colour matrices are handed down to the leaves, so that neither
/// needs a texture of its own. Only a glow does; it is kept while nothing below its object changes.
class Painter {
public:
    Painter();
    ~Painter();

    void begin(double width, double height, std::uint32_t color);
    /// Draws it all to the current GL target; only what has changed where that still holds the last picture.
    /// Returns the boxes that were drawn, in whole pixels of the target.
    std::vector<Rect> end(bool keepsPicture = false);

    /// Draws an object with its place, alpha, clip and filter.
    void paint(DisplayObject& object);
    void paint(const std::vector<Ref<DisplayObject>>& children);
    /// A texture stretched to a size, at the origin of the object being painted.
    void texture(const Texture& texture, double width, double height, std::uint32_t color = 0xFFFFFF);
    /// A part of a texture, in its pixels, stretched over `target`, in the coordinates of the object.
    void part(const Texture& texture, const Rect& source, const Rect& target, std::uint32_t color = 0xFFFFFF);
    void fill(const Rect& target, std::uint32_t color);

    /// Screen pixels that one unit of the object being painted takes, sideways and downwards.
    Point pixelsPerUnit() const;
    /// A texture made for `scale` pixels a unit, `offset` of its pixels away from `corner`. Where the scale
    /// is still that one, its pixels fall on those of the screen.
    void crisp(const Texture& texture, Point corner, Point offset, Point scale, std::uint32_t color = 0xFFFFFF);
    /// What was painted will look better in the next frame.
    void setUnsettled();
    bool unsettled() const;

    int drawCalls() const;
    int quads() const;

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};

} // namespace rt
