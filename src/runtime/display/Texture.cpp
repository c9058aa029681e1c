/*
 * Turns PNG and JPEG bytes into bitmaps, and bitmaps into textures that name a rectangle of a
 * page. The size is read from the header before any pixel memory is taken, and pictures that are
 * too large stop there. A file from the application directory is first offered for cutting into
 * tiles; when that yields none, it is decoded, its visible pixels are noted and its colours are
 * multiplied by alpha. Regions hold the same page as the texture they came from, so the page lives
 * as long as one of them does.
 */
#include "runtime/display/Texture.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <memory>
#include <png.h>
#include <turbojpeg.h>

#include "runtime/data/Files.h"
#include "runtime/display/Gpu.h"
#include "runtime/display/Outline.h"
#include "runtime/display/Png.h"

namespace rt {
namespace {

struct Size {
    unsigned width = 0, height = 0;
};

// Reads a big-endian number: the bytes 01 02 give 1 << 8 | 2 = 258. It checks no bounds, so
// callers make sure that `at + count` lies within the bytes.
unsigned number(std::string_view bytes, std::size_t at, int count)
{
    unsigned n = 0;
    for (int i = 0; i < count; ++i)
        n = n << 8 | static_cast<unsigned char>(bytes[at + static_cast<std::size_t>(i)]);
    return n;
}

/// Read from the header, so that a small file can't ask for gigabytes of pixels.
Size pngSize(std::string_view bytes)
{
    // The width takes bytes 16 to 19 and the height 20 to 23, hence at least 24. A size of 0 by 0
    // means that this is no PNG.
    if (bytes.size() < 24 || !bytes.starts_with("\x89PNG\r\n\x1a\n"))
        return {};
    return {number(bytes, 16, 4), number(bytes, 20, 4)};
}

// Walks from segment to segment until a frame header, the one that holds the size. Running out of
// bytes or missing a marker gives 0 by 0.
Size jpegSize(std::string_view bytes)
{
    if (!bytes.starts_with("\xff\xd8"))
        return {};
    // The last byte read below is at + 8, the low half of the width, so nine bytes must be left.
    for (std::size_t at = 2; at + 9 <= bytes.size() && bytes[at] == '\xff';) {
        const unsigned marker = number(bytes, at + 1, 1);
        if (marker == 0xFF) { // filling
            ++at;
            continue;
        }
        // C4, C8 and CC lie within the range of frame markers but don't start a frame: they are
        // Huffman tables, a reserved code and arithmetic coding conditions.
        const bool frame = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        if (frame)
            return {number(bytes, at + 7, 2), number(bytes, at + 5, 2)};
        // The length counts its own two bytes but not the two of the marker. Even a length of 0
        // moves on by 2, so the loop ends.
        at += 2 + number(bytes, at + 2, 2);
    }
    return {};
}

/// Straight into its place: a large picture costs more for the memory that it passes through than for its pixels.
Bitmap fromPng(std::string_view bytes)
{
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    Bitmap bitmap;
    if (png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) {
        png.format = PNG_FORMAT_RGBA;
        bitmap = {static_cast<int>(png.width), static_cast<int>(png.height), std::vector<std::uint8_t>(PNG_IMAGE_SIZE(png))};
        // A row stride of 0 means rows without gaps, as the buffer was sized. A failed read drops
        // the half-filled pixels.
        if (!png_image_finish_read(&png, nullptr, bitmap.rgba.data(), 0, nullptr))
            bitmap = {};
    }
    png_image_free(&png);
    return bitmap;
}

// The size must be the one from the header and not 0, as the buffer is made from it before the
// decoder runs.
Bitmap fromJpeg(std::string_view bytes, const Size& size)
{
    Bitmap bitmap{static_cast<int>(size.width), static_cast<int>(size.height),
                  std::vector<std::uint8_t>(std::size_t{4} * size.width * size.height)};
    const std::unique_ptr<void, int (*)(tjhandle)> reader(tjInitDecompress(), tjDestroy);
    const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    const bool read = reader && tjDecompress2(reader.get(), data, bytes.size(), bitmap.rgba.data(), bitmap.width,
                                              bitmap.width * 4, bitmap.height, TJPF_RGBA, 0) == 0;
    // A picture with a damaged end is shown as far as it goes.
    if (!read && !(reader && tjGetErrorCode(reader.get()) == TJERR_WARNING))
        bitmap = {};
    bitmap.premultiplied = true; // it has no transparent pixels
    return bitmap;
}

// Pixel n has bit n % 64 of word n / 64, so pixel 70 is bit 6 of word 1. An alpha of 0 leaves the
// bit clear.
std::vector<std::uint64_t> shapeOf(const std::vector<std::uint8_t>& rgba)
{
    constexpr std::size_t kBits = 64;
    const std::size_t pixels = rgba.size() / 4;
    std::vector<std::uint64_t> shape;
    shape.reserve(pixels / kBits + 1);
    for (std::size_t first = 0; first < pixels; first += kBits) {
        std::uint64_t seen = 0;
        // The last word may be partly used: 100 pixels fill 64 bits, then 36, and the rest stay 0.
        for (std::size_t bit = 0; bit < std::min(kBits, pixels - first); ++bit)
            seen |= std::uint64_t{rgba[(first + bit) * 4 + 3] != 0} << bit;
        shape.push_back(seen);
    }
    return shape;
}

} // namespace

Bitmap Bitmap::load(const std::string& path)
{
    const auto bytes = Files::read(Files::Root::Application, path);
    if (!bytes)
        return {};
    // This stays 0 by 0 for a PNG, which gets its size in decode().
    const Size size = jpegSize(*bytes);
    Bitmap bitmap{static_cast<int>(size.width), static_cast<int>(size.height), {}, true, path};
    if (size.width <= Texture::kMaxSide && size.height <= Texture::kMaxSide)
        bitmap.tiles = cutMosaic(*bytes, bitmap.width, bitmap.height);
    if (!bitmap.tiles.empty())
        return bitmap;
    bitmap = decode(*bytes);
    // This has to come before premultiply(), which sets the flag tested here. A JPEG skips it, and
    // its empty shape stands for all pixels seen.
    if (!bitmap.premultiplied)
        bitmap.shape = shapeOf(bitmap.rgba);
    bitmap.premultiply();
    // decode() replaced the whole bitmap, and the path with it.
    bitmap.file = path;
    return bitmap;
}

Bitmap Bitmap::decode(std::string_view bytes)
{
    const Size asPng = pngSize(bytes);
    const Size size = asPng.width ? asPng : jpegSize(bytes);
    // With both sides at most 8192, the pixels take no more than 8192 * 8192 * 4 bytes, 256 MiB.
    if (!size.width || !size.height || size.width > Texture::kMaxSide || size.height > Texture::kMaxSide)
        return {};
    if (asPng.width) {
        std::optional<Bitmap> plain = png::readPlain(bytes);
        return plain ? std::move(*plain) : fromPng(bytes);
    }
    return fromJpeg(bytes, size);
}

std::string Bitmap::encodePng() const
{
    if (empty())
        return {};
    png_image head{};
    head.version = PNG_IMAGE_VERSION;
    head.width = static_cast<png_uint_32>(width);
    head.height = static_cast<png_uint_32>(height);
    head.format = PNG_FORMAT_RGBA;
    // An upper bound to reserve by; writing sets `size` to the bytes really used, and the string
    // is cut to that.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(head);
    std::string png(size, '\0');
    if (!png_image_write_to_memory(&head, png.data(), &size, 0, rgba.data(), 0, nullptr))
        size = 0;
    png.resize(size);
    return png;
}

void Bitmap::premultiply()
{
    // The flag keeps a second call from multiplying again, which would darken half-transparent
    // pixels.
    if (premultiplied)
        return;
    premultiplied = true;
    constexpr std::uint32_t kTwo = 0x00FF00FF; // two channels at a time, with room for their products
    // Divides by 255 with rounding, without a division. For 200 at alpha 128: 25600 + 128 = 25728,
    // plus its high byte 100 is 25828, and >> 8 gives 100. The largest sum is 65407, below 65536,
    // so the lower channel never spills into the upper one.
    const auto times = [](std::uint32_t channels, std::uint32_t alpha) {
        const std::uint32_t product = channels * alpha + 0x00800080;
        return (product + (product >> 8 & kTwo)) >> 8 & kTwo;
    };
    for (std::size_t i = 0; i + 3 < rgba.size(); i += 4) {
        const std::uint32_t alpha = rgba[i + 3];
        if (alpha == 255)
            continue;
        std::uint32_t pixel;
        std::memcpy(&pixel, &rgba[i], sizeof pixel);
        // In little-endian order red is the lowest byte, then green, blue and alpha. Red and blue
        // go together, green alone, and alpha is put back unmultiplied.
        pixel = times(pixel & kTwo, alpha) | times(pixel >> 8 & 0xFF, alpha) << 8 | alpha << 24;
        std::memcpy(&rgba[i], &pixel, sizeof pixel);
    }
}

TexturePage* Texture::page() const { return page_; }

const Rect& Texture::seen() const
{
    if (!seen_)
        seen_ = seenPartOf(*page_, area_);
    return *seen_;
}

Texture::Texture(Ref<TexturePage> page, const Rect& area) : page_(std::move(page)), area_(area)
{
    // Serials start at 1. The counter has no lock, so textures are to be made on one thread.
    static std::uint32_t textures = 0;
    serial_ = ++textures;
    const double width = page_->width(), height = page_->height();
    uv_ = {area.x / width, area.y / height, area.width / width, area.height / height};
    // The first pair is x and y; adding width and height to it gives right and bottom.
    corners_ = joined(pairAt(uv_.x), pairAt(uv_.x) + pairAt(uv_.width));
}

Ref<Texture> Texture::fromBitmap(Bitmap bitmap)
{
    // Negative sides count as 0 here; cast as they are, they would become huge sizes.
    const std::size_t bytes =
        static_cast<std::size_t>(std::max(bitmap.width, 0)) * static_cast<std::size_t>(std::max(bitmap.height, 0)) * 4;
    // Pixels must fill the size exactly, four bytes each, unless tiles stand in for them.
    const bool whole = bitmap.rgba.size() == bytes || !bitmap.tiles.empty();
    if (bytes == 0 || !whole || bitmap.width > kMaxSide || bitmap.height > kMaxSide)
        return {};
    const Rect all{0, 0, static_cast<double>(bitmap.width), static_cast<double>(bitmap.height)};
    return make<Texture>(make<TexturePage>(std::move(bitmap)), all);
}

// The area counts from this texture's own corner and is clipped to it, so a region can't reach its
// neighbours on the page. At x = 10 in a texture that lies at 100, it starts at 110 of the page.
Ref<Texture> Texture::region(const Rect& area)
{
    const Rect inside = Rect{0, 0, width(), height()}.intersected(area);
    return make<Texture>(page_, Rect{area_.x + inside.x, area_.y + inside.y, inside.width, inside.height});
}

} // namespace rt
