/*
 * Writes a canvas to disk as PNG or JPEG, picked by the file name. Pixels are 32-bit words with
 * alpha in the top byte and colours already multiplied by it. The PNG path first turns them into
 * plain bytes, dropping alpha if every pixel is opaque, while the JPEG path hands the words
 * straight to TurboJPEG. Either throws a runtime_error when it can't write.
 */
#include "ArtFile.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <vector>

#include <png.h>
#include <turbojpeg.h>

namespace art {

namespace {

/// Straight RGB or RGBA of the canvas; `alpha` tells which.
std::vector<unsigned char> straight(Canvas& canvas, bool& alpha)
{
    const std::uint32_t* pixel = canvas.pixels();
    const std::size_t count = static_cast<std::size_t>(canvas.width) * canvas.height;
    alpha = !isOpaque(canvas);

    std::vector<unsigned char> bytes(count * (alpha ? 4 : 3));
    unsigned char* out = bytes.data();
    for (std::size_t i = 0; i < count; ++i) {
        // Divides alpha back out with rounding: a stored 64 at alpha 128 gives (64 * 255 + 64) /
        // 128 = 128. Alpha 0 is passed through, as it would divide by zero, and the cap keeps a
        // colour above its alpha within a byte.
        const std::uint32_t p = pixel[i], a = p >> 24;
        for (int shift : {16, 8, 0}) {
            const std::uint32_t c = p >> shift & 255;
            *out++ = static_cast<unsigned char>(a == 0 || a == 255 ? c : std::min(255u, (c * 255 + a / 2) / a));
        }
        if (alpha)
            *out++ = static_cast<unsigned char>(a);
    }
    return bytes;
}

void savePng(Canvas& canvas, const std::string& file)
{
    bool alpha;
    const std::vector<unsigned char> bytes = straight(canvas, alpha);
    const std::unique_ptr<FILE, int (*)(FILE*)> out(std::fopen(file.c_str(), "wb"), std::fclose);
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    // libpng reports errors by jumping back here, so the buffer and the file handle are made
    // before this point and still get released by the throw.
    if (!out || setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        throw std::runtime_error("cannot write " + file);
    }
    png_init_io(png, out.get());
    png_set_IHDR(png, info, canvas.width, canvas.height, 8, alpha ? PNG_COLOR_TYPE_RGBA : PNG_COLOR_TYPE_RGB, PNG_INTERLACE_NONE,
                 PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_set_compression_level(png, 2);
    png_set_filter(png, 0, PNG_FILTER_SUB);
    png_write_info(png, info);
    const std::size_t stride = static_cast<std::size_t>(canvas.width) * (alpha ? 4 : 3);
    for (int y = 0; y < canvas.height; ++y)
        png_write_row(png, bytes.data() + y * stride);
    png_write_end(png, nullptr);
    png_destroy_write_struct(&png, &info);
}

void saveJpeg(Canvas& canvas, const std::string& file)
{
    const std::unique_ptr<void, int (*)(tjhandle)> writer(tjInitCompress(), tjDestroy);
    const auto* pixels = reinterpret_cast<const unsigned char*>(canvas.pixels());
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    // With a null buffer and size 0, TurboJPEG allocates the output itself, hence tjFree below.
    // BGRX skips the alpha byte, so see-through pixels come out blended with black.
    const bool packed = writer && tjCompress2(writer.get(), pixels, canvas.width, 0, canvas.height, TJPF_BGRX, &bytes, &size,
                                              TJSAMP_420, 88, TJFLAG_ACCURATEDCT) == 0;
    const std::unique_ptr<unsigned char, void (*)(unsigned char*)> hold(bytes, tjFree);
    std::ofstream out(file, std::ios::binary);
    // Flushing brings out write errors while they can still be thrown.
    if (!packed || !out.write(reinterpret_cast<const char*>(bytes), static_cast<std::streamsize>(size)).flush())
        throw std::runtime_error("cannot write " + file);
}

} // namespace

// An empty canvas counts as opaque.
bool isOpaque(Canvas& canvas)
{
    const std::uint32_t* const pixels = canvas.pixels();
    return std::all_of(pixels, pixels + static_cast<std::size_t>(canvas.width) * canvas.height,
                       [](std::uint32_t pixel) { return pixel >> 24 == 255; });
}

void savePicture(Canvas& canvas, const std::string& file)
{
    if (file.ends_with(".jpg"))
        saveJpeg(canvas, file);
    else
        savePng(canvas, file);
}

} // namespace art
