/*
 * Decodes one narrow form of PNG, 8-bit RGBA without interlacing, and gives nothing for the rest.
 * The header is checked at fixed places, then the chunks are walked to join their packed data.
 * That data is inflated straight into the bitmap's own memory, where the rows are unfiltered from
 * top to bottom, since a row may build on the finished one above it.
 */
#include "runtime/display/Png.h"

#include <cstdlib>
#include <cstring>
#include <libdeflate.h>
#include <memory>

namespace rt::png {
namespace {

constexpr std::size_t kPixel = 4;
constexpr std::string_view kSignature("\x89PNG\r\n\x1a\n");
constexpr std::string_view kPlainForm("\x08\x06\x00\x00\x00", 5); // bits, channels, packing, filters, no interlacing

// Four bytes, highest first: 00 00 01 02 gives 258. The caller makes sure that they are there.
std::size_t number(std::string_view bytes, std::size_t at)
{
    std::size_t n = 0;
    for (std::size_t i = at; i < at + 4; ++i)
        n = n << 8 | static_cast<unsigned char>(bytes[i]);
    return n;
}

/// What lies left, above, and left above: the one that is nearest to the sum of the first two less the third.
int nearest(int left, int above, int corner)
{
    // Distances from left + above - corner, with what cancels left out. For 10, 20 and 12 the sum
    // is 18 and the distances are 8, 2 and 6, so above wins. Ties go to left, then above, as the
    // format demands.
    const int toLeft = std::abs(above - corner), toAbove = std::abs(left - corner);
    const int toCorner = std::abs(left + above - 2 * corner);
    return toLeft <= toAbove && toLeft <= toCorner ? left : toAbove <= toCorner ? above : corner;
}

/// Turns differences into pixels, in place. `above` is the finished row before.
bool restore(std::uint8_t* row, const std::uint8_t* above, std::size_t length, int filter)
{
    // The cast wraps sums at 256, so 250 + 10 gives 4. It must run from left to right, as guesses
    // read bytes of this row that are already restored.
    const auto each = [&](std::size_t from, auto guess) {
        for (std::size_t i = from; i < length; ++i)
            row[i] = static_cast<std::uint8_t>(row[i] + guess(i));
    };
    const auto left = [&](std::size_t i) { return i < kPixel ? 0 : row[i - kPixel]; };
    const auto corner = [&](std::size_t i) { return i < kPixel ? 0 : above[i - kPixel]; };
    switch (filter) {
    case 0: return true;
    // The first pixel has nothing to its left and stays as it is.
    case 1: each(kPixel, [&](std::size_t i) { return row[i - kPixel]; }); return true;
    case 2: each(0, [&](std::size_t i) { return above[i]; }); return true;
    case 3: each(0, [&](std::size_t i) { return (left(i) + above[i]) / 2; }); return true;
    case 4: each(0, [&](std::size_t i) { return nearest(left(i), above[i], corner(i)); }); return true;
    default: return false;
    }
}

bool inflate(std::string_view packed, std::vector<std::uint8_t>& rows)
{
    using Decompressor = std::unique_ptr<libdeflate_decompressor, decltype(&libdeflate_free_decompressor)>;
    // One for each thread, used again for each picture. Where it can't be had, reading fails.
    thread_local const Decompressor decompressor(libdeflate_alloc_decompressor(), libdeflate_free_decompressor);
    // Without a place for the real size, libdeflate succeeds only if the data fills `rows`
    // exactly; too little fails like too much.
    return decompressor && libdeflate_zlib_decompress(decompressor.get(), packed.data(), packed.size(), rows.data(), rows.size(),
                                                      nullptr) == LIBDEFLATE_SUCCESS;
}

} // namespace

std::optional<Bitmap> readPlain(std::string_view bytes)
{
    // 8 bytes of signature and 25 of the header chunk: length, kind, 13 of data and a checksum.
    constexpr std::size_t kHeaderEnd = 33;
    if (bytes.size() < kHeaderEnd || !bytes.starts_with(kSignature) || bytes.substr(24, 5) != kPlainForm)
        return std::nullopt;
    const std::size_t width = number(bytes, 16), height = number(bytes, 20);
    if (!width || !height || width > Texture::kMaxSide || height > Texture::kMaxSide)
        return std::nullopt;

    std::string packed;
    for (std::size_t at = kHeaderEnd;;) {
        // A chunk has 12 bytes besides its data. The first test keeps the subtraction in the
        // second from wrapping, and together they keep `at` within the bytes.
        if (bytes.size() - at < 12 || number(bytes, at) > bytes.size() - at - 12)
            return std::nullopt;
        const std::size_t length = number(bytes, at);
        const std::string_view kind = bytes.substr(at + 4, 4);
        if (kind == "IEND")
            break;
        if (kind != "IDAT") // may ask for other colours
            return std::nullopt;
        // The packed stream may be split anywhere between chunks, so it is joined before it is
        // inflated.
        packed += bytes.substr(at + 8, length);
        at += length + 12;
    }

    // Each row comes with a byte for its filter. Rows move up over those bytes, so that one piece of memory will do.
    const std::size_t row = width * kPixel;
    Bitmap bitmap{static_cast<int>(width), static_cast<int>(height), std::vector<std::uint8_t>((row + 1) * height)};
    if (!inflate(packed, bitmap.rgba))
        return std::nullopt;
    // By the format, the row above the first one counts as zeros.
    const std::vector<std::uint8_t> nothing(row);
    const std::uint8_t* above = nothing.data();
    for (std::size_t y = 0; y < height; ++y) {
        std::uint8_t* const from = &bitmap.rgba[y * (row + 1)];
        std::uint8_t* const to = &bitmap.rgba[y * row];
        // Read before the move, which overwrites this byte in the upper rows; in the first, `to`
        // and `from` are the same place.
        const int filter = *from;
        std::memmove(to, from + 1, row);
        if (!restore(to, above, row, filter))
            return std::nullopt;
        above = to;
    }
    bitmap.rgba.resize(row * height);
    return bitmap;
}

} // namespace rt::png
