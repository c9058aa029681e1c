#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

#include "runtime/display/Geometry.h"
#include "runtime/display/Gpu.h"
#include "runtime/display/Pair.h"

namespace rt {

struct Vertex {
    float x, y, u, v;
    std::uint32_t color; ///< premultiplied
    std::uint32_t kind;  ///< low half: which of its run's pages, or `kPlain` for colour alone

    void set(Four place, std::uint32_t newColor, std::uint32_t newKind)
    {
        std::memcpy(&x, &place, sizeof(place));
        color = newColor;
        kind = newKind;
    }

    static constexpr std::uint32_t kPlain = 0x100; ///< the second byte, as the shader sees it
    static constexpr int kSerialShift = 16;        ///< the other half only tells changed quads from others
};

/// 4 x 5, as in `ColorMatrixFilter`.
using ColorMatrix = std::array<double, 20>;

/// The quads of one picture, in runs that each take one draw call. Needs no GL context.
class DrawList {
public:
    static constexpr int kUnits = 4; ///< most pages that one run can use
    /// Set where the processor draws: it reads every page of a run for each pixel, so that large quads are
    /// better off with a run for their page alone. Small ones still share, or their runs would cost more.
    static inline bool largeAlone = false;
    static constexpr double kLarge = 1000; ///< about 32 x 32
    static constexpr int kNoMatrix = -1;

    struct Run {
        std::size_t first = 0; ///< vertex
        int matrix = kNoMatrix;
        bool opaque = false;
        bool large = false; ///< holds quads that want no other page
        int pageCount = 0;
        std::array<Ref<TexturePage>, kUnits> pages;
    };

    void clear();
    /// State of the quads that follow.
    void setState(int matrix, bool opaque);
    int addMatrix(const ColorMatrix& matrix);
    const ColorMatrix& matrix(int index) const { return matrices_[static_cast<std::size_t>(index)]; }

    /// Makes this the quads of another list, from one vertex to another, that may be seen in a box.
    void takeWithin(const DrawList& all, const Rect& box, std::size_t from, std::size_t to);

    /// An opaque quad that hides what was drawn before it, as the wall of a screen hides the town.
    struct Cover {
        std::size_t first = 0; ///< vertex
        Rect area;
    };
    /// The last one that hides a good part of a box; an empty one for none.
    Cover coverOf(const Rect& box) const;
    /// Whether a single opaque quad fills a box.
    bool fills(const Rect& box) const;

    /// Adds quads of another list, from one vertex to another, in the present state.
    void take(const DrawList& from, std::size_t first, std::size_t last);

    /// Whether another quad from this page only needs writing down.
    bool ready(const TexturePage* page) const { return page == lastPage_ && size_ + 4 <= capacity_; }

    /// Room for the four corners of a quad, in order around it, and their kind. A null page means colour alone.
    /// `area` is what the quad covers, roughly.
    Vertex* quad(TexturePage* page, std::uint32_t& kind, double area)
    {
        if (!ready(page))
            prepare(page, area);
        kind = lastKind_;
        Vertex* corners = vertices_.get() + size_;
        size_ += 4;
        return corners;
    }

    /// An upright quad; the corners at the left top and right bottom, on the stage and in the page.
    [[gnu::always_inline]] void add(TexturePage* page, Four box, Four uv, std::uint32_t color, std::uint32_t serial)
    {
        std::uint32_t kind;
        Vertex* corners = quad(page, kind, (box[2] - box[0]) * (box[3] - box[1]));
        kind |= serial << Vertex::kSerialShift;
        corners[0].set(__builtin_shufflevector(box, uv, 0, 1, 4, 5), color, kind);
        corners[1].set(__builtin_shufflevector(box, uv, 2, 1, 6, 5), color, kind);
        corners[2].set(__builtin_shufflevector(box, uv, 2, 3, 6, 7), color, kind);
        corners[3].set(__builtin_shufflevector(box, uv, 0, 3, 4, 7), color, kind);
    }

    const std::vector<Run>& runs() const { return runs_; }
    const Vertex* vertices() const { return vertices_.get(); }
    std::size_t size() const { return size_; }
    std::size_t endOf(std::size_t run) const { return run + 1 < runs_.size() ? runs_[run + 1].first : size_; }

private:
    void prepare(TexturePage* page, double area);
    void reserve(std::size_t vertices);
    void choosePage(TexturePage* page, bool large);

    std::unique_ptr<Vertex[]> vertices_;
    std::size_t size_ = 0, capacity_ = 0;
    std::vector<Run> runs_;
    std::vector<ColorMatrix> matrices_;
    static TexturePage* unknown() { return reinterpret_cast<TexturePage*>(alignof(TexturePage)); }
    TexturePage* lastPage_ = unknown(); ///< of the last quad in the present state; its kind still holds
    std::uint32_t lastKind_ = 0;
    int matrix_ = kNoMatrix;
    bool opaque_ = false;
};

} // namespace rt
