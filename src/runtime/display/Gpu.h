#pragma once

#include <cstddef>
#include <cstdint>
#include <utility>

#include "runtime/core/Object.h"
#include "runtime/display/Texture.h"

namespace rt {

class DrawList;

/// Pixels for drawing, for any GL context that comes. Those of a file are handed over to GL, and read again for a new
/// context; others stay in memory, too.
class TexturePage : public Object {
public:
    /// A large picture comes in tiles, which take a texture while they are in sight.
    struct Tile {
        Ref<TexturePage> page;
        Rect held, shown; ///< as in `MosaicTile`
    };

    explicit TexturePage(Bitmap bitmap);
    /// A tile.
    explicit TexturePage(MosaicTile tile);
    /// Drawn by the GPU itself; nothing restores it.
    TexturePage(int width, int height, unsigned id);
    ~TexturePage() override;

    int width() const { return width_; }
    int height() const { return height_; }
    /// Replaces a part by premultiplied pixels without gaps between the rows.
    void write(int x, int y, int width, int height, const std::uint8_t* rgba);
    /// The GL texture, with all changes uploaded. A picture in tiles has none itself.
    unsigned id();
    const std::vector<Tile>& tiles() const { return tiles_; }
    /// It is in sight in the present frame.
    void use();
    /// Lets go of pictures that haven't been in sight for a while, those first that were seen longest ago, until the others
    /// keep to the budget. Only those that can be had again; they come back as they are drawn.
    static void restUnused();
    static inline std::size_t budget = 40 << 20; ///< bytes
    bool lost() const;
    /// Whether it is known what can be seen of it. Of what the GPU has drawn it isn't.
    bool hasShape() const { return !drawn_; }
    bool seenAt(int x, int y) const
    {
        const std::size_t pixel = static_cast<std::size_t>(y) * static_cast<std::size_t>(width_) + static_cast<std::size_t>(x);
        if (file_.empty())
            return pixels_[pixel * 4 + 3] != 0;
        return shape_.empty() || (shape_[pixel / 64] >> pixel % 64 & 1);
    }

    static std::size_t totalBytes() { return totalBytes_; }

private:
    void release();
    void upload();
    void rest();
    bool canRest() const { return !file_.empty() || !packed_.empty(); }
    std::vector<std::uint8_t> read() const;
    /// Keeps `totalBytes` up to date.
    void count(std::size_t bytes)
    {
        totalBytes_ += bytes - counted_;
        counted_ = bytes;
    }
    std::size_t bytes() const { return std::size_t{4} * static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_); }

    int width_, height_;
    bool drawn_ = false; ///< by the GPU
    std::string file_;
    std::string packed_; ///< of a tile: what its pixels are decoded from
    std::vector<Tile> tiles_;
    std::vector<std::uint64_t> shape_; ///< as in `Bitmap`
    std::vector<std::uint8_t> pixels_;
    int dirtyTop_ = 0, dirtyBottom_ = 0; ///< rows written since the last upload
    unsigned id_ = 0;
    unsigned context_ = 0;
    std::size_t counted_ = 0;
    std::int64_t usedAt_ = 0;
    static inline std::size_t totalBytes_ = 0;
};

/// A texture to draw into, its first row on top.
class RenderTarget {
public:
    RenderTarget(int width, int height);
    ~RenderTarget();
    RenderTarget(const RenderTarget&) = delete;

    TexturePage& page() const { return *page_; }
    /// A part in whole pixels.
    Bitmap read(const Rect& part) const;
    Bitmap read() const;

    /// While it lives, everything is drawn into the target.
    class Use {
    public:
        explicit Use(const RenderTarget& target);
        ~Use();
        Use(const Use&) = delete;

    private:
        int outerFrame_, outerView_[4];
        bool outerIsTarget_;
    };

private:
    Ref<TexturePage> page_;
    unsigned frame_ = 0;
    unsigned context_;
};

/// All that talks to OpenGL.
class Gpu {
public:
    /// To be called when a GL context has been made current for the first time. Whatever lived in
    /// another one is uploaded again when it is drawn.
    static void contextMade();
    static void contextGone() { context_ = 0; }
    /// Number of the present context; 0 without one.
    static unsigned context() { return context_; }

    static void clear(std::uint32_t color, double alpha = 1);
    /// Whether there is no GPU, and the processor does its work.
    static bool onProcessor() { return onProcessor_; }
    /// While it lives, nothing outside a box of the current target, in whole pixels, is drawn.
    class Limit {
    public:
        explicit Limit(const Rect& box);
        ~Limit();
        Limit(const Limit&) = delete;
    };
    /// Draws quads whose places are given for a picture of this size.
    static void draw(const DrawList& list, double width, double height);
    /// Blurs the shape of `source`, sideways or downwards, into the current target.
    static void blurShape(TexturePage& source, double sigma, bool sideways);
    /// Puts a picture on the window, its lower left corner at these pixels, and black around it.
    static void show(TexturePage& picture, long x, long y);
    static bool contextWasLost();
    /// Size in pixels of what is drawn to.
    static std::pair<int, int> viewSize();

private:
    friend class RenderTarget;
    static inline unsigned context_ = 0;
    static inline unsigned contexts_ = 0;
    static inline bool drawsToTarget_ = false;
    static inline bool onProcessor_ = false;
};

} // namespace rt
