/*
 * Packs and unpacks whole zlib streams in memory with libdeflate. Unpacking keeps a decompressor
 * and a scratch buffer for each thread, so threads need no lock between them. Failure gives
 * nothing when unpacking, and an empty string when no compressor can be had.
 */
#include "runtime/data/Zlib.h"

#include <algorithm>
#include <memory>
#include <utility>

#include <libdeflate.h>

#include "runtime/data/Json.h"

namespace rt::zlib {

namespace {
using Compressor = std::unique_ptr<libdeflate_compressor, decltype(&libdeflate_free_compressor)>;
using Decompressor = std::unique_ptr<libdeflate_decompressor, decltype(&libdeflate_free_decompressor)>;

constexpr std::size_t kKept = std::size_t{1} << 20;
} // namespace

std::optional<std::string> inflate(std::string_view packed, std::size_t limit)
{
    thread_local const Decompressor decompressor(libdeflate_alloc_decompressor(), libdeflate_free_decompressor);
    if (!decompressor || packed.empty())
        return std::nullopt;

    // The stream doesn't say how long its content is: try with more room until it fits. The room is kept
    // for the next stream.
    thread_local std::string bytes;
    // Starts with the largest of six times the packed size, the buffer's present size and 64 KiB,
    // capped by the limit: 100,000 packed bytes get 600,000 in a fresh buffer.
    for (std::size_t room = std::min(limit, std::max({packed.size() * 6, bytes.size(), kKept / 16}));;) {
        if (bytes.size() < room)
            bytes.resize(room);
        std::size_t length = 0;
        const auto result =
            libdeflate_zlib_decompress(decompressor.get(), packed.data(), packed.size(), bytes.data(), room, &length);
        if (result == LIBDEFLATE_SUCCESS && bytes.size() <= kKept) {
            std::string copy;
            copy.reserve(length + json::kPadding); // most of what comes packed is read as JSON next
            return copy.assign(bytes, 0, length);
        }
        // A buffer over 1 MiB leaves with the result instead of being copied, and the thread
        // starts over with an empty one.
        if (result == LIBDEFLATE_SUCCESS) {
            bytes.resize(length);
            return std::exchange(bytes, {});
        }
        if (result != LIBDEFLATE_INSUFFICIENT_SPACE || room >= limit) {
            if (bytes.size() > kKept)
                bytes = {};
            return std::nullopt;
        }
        // Compared before multiplying, so room can't overflow and the last try has exactly the
        // limit.
        room = room > limit / 4 ? limit : room * 4;
    }
}

std::string deflate(std::string_view bytes)
{
    const Compressor compressor(libdeflate_alloc_compressor(9), libdeflate_free_compressor);
    if (!compressor)
        return {};
    std::string packed(libdeflate_zlib_compress_bound(compressor.get(), bytes.size()), '\0');
    packed.resize(libdeflate_zlib_compress(compressor.get(), bytes.data(), bytes.size(), packed.data(), packed.size()));
    return packed;
}

} // namespace rt::zlib
