#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/core/Object.h"
#include "runtime/display/Geometry.h"
#include "runtime/display/Mosaic.h"
#include "runtime/display/Pair.h"

namespace rt {

/// RGBA pixels, rows from the top. Decoded on workers, uploaded on the loop.
struct Bitmap {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> rgba;
    bool premultiplied = false;
    std::string file{};                 ///< of the application, where the same pixels can be had again; empty for none
    std::vector<std::uint64_t> shape{}; ///< of what has a file: a bit for each pixel that can be seen; empty for all
    std::vector<MosaicTile> tiles{};    ///< instead of pixels, for a large picture without transparent parts

    bool empty() const { return rgba.empty() && tiles.empty(); }
    /// PNG or JPEG bytes. Empty for anything else or more than 8192 pixels a side.
    static Bitmap decode(std::string_view bytes);
    /// A picture of the application directory, with all that a texture needs. Large ones are loaded by workers.
    static Bitmap load(const std::string& path);
    std::string encodePng() const;
    /// Multiplies the colours by alpha, as textures want them.
    void premultiply();
};

class TexturePage; ///< a GL texture with what restores it after a lost context

/// A picture on the GPU, or a region of one. Its memory goes with its last user.
class Texture : public Object {
public:
    static constexpr int kMaxSide = 8192;

    /// Null for an empty bitmap.
    static Ref<Texture> fromBitmap(Bitmap bitmap);
    /// A region in pixels of this texture that shares its memory.
    Ref<Texture> region(const Rect& area);

    double width() const { return area_.width; }
    double height() const { return area_.height; }
    /// Where the texture lies in its page, in pixels.
    const Rect& area() const { return area_; }
    /// The same as parts of the page's size.
    const Rect& uv() const { return uv_; }
    /// Left, top, right and bottom of that.
    Four corners() const { return corners_; }
    TexturePage* page() const;
    /// Tells apart textures that had the same place on a page one after the other.
    std::uint32_t serial() const { return serial_; }

    /// The box around all that can be seen, as parts of the size. Worked out at the first call.
    const Rect& seen() const;

    Texture(Ref<TexturePage> page, const Rect& area);

private:
    Ref<TexturePage> page_;
    Rect area_, uv_;
    Four corners_;
    std::uint32_t serial_;
    mutable std::optional<Rect> seen_;
};

} // namespace rt
