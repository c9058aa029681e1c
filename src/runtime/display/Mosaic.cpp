#include "runtime/display/Mosaic.h"

#include <algorithm>
#include <memory>
#include <turbojpeg.h>

namespace rt {
namespace {

constexpr int kSide = 512;          ///< from one tile to the next, in whole blocks of a JPEG
constexpr int kShared = 16;         ///< pixels that two neighbours both have
constexpr int kLarge = 2048 * 1024; ///< pixels from which it is worth while

/// The tiles along one side: where each begins, how long it is, and what is shown of it.
struct Piece {
    int from, length;
    int shownFrom, shownTo;
};

std::vector<Piece> piecesOf(int length)
{
    std::vector<Piece> all;
    for (int from = 0; from == 0 || from + kShared / 2 < length; from += kSide) {
        const int end = from + kSide + kShared / 2;
        all.push_back({from, std::min(kSide + kShared, length - from), from ? from + kShared / 2 : 0, std::min(end, length)});
    }
    return all;
}

} // namespace

std::vector<MosaicTile> cutMosaic(std::string_view jpeg, int width, int height)
{
    if (width * height < kLarge)
        return {};
    std::vector<MosaicTile> tiles;
    std::vector<tjtransform> cuts;
    for (const Piece& down : piecesOf(height))
        for (const Piece& across : piecesOf(width)) {
            tiles.push_back({{double(across.from), double(down.from), double(across.length), double(down.length)},
                             {double(across.shownFrom), double(down.shownFrom), double(across.shownTo - across.shownFrom),
                              double(down.shownTo - down.shownFrom)},
                             {}});
            tjtransform& cut = cuts.emplace_back();
            cut.r = {across.from, down.from, across.length, down.length};
            cut.options = TJXOPT_CROP | TJXOPT_COPYNONE;
        }

    const std::unique_ptr<void, int (*)(tjhandle)> cutter(tjInitTransform(), tjDestroy);
    std::vector<unsigned char*> pieces(tiles.size());
    std::vector<unsigned long> sizes(tiles.size());
    const bool done = cutter && tjTransform(cutter.get(), reinterpret_cast<const unsigned char*>(jpeg.data()), jpeg.size(),
                                            static_cast<int>(tiles.size()), pieces.data(), sizes.data(), cuts.data(), 0) == 0;
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        if (done)
            tiles[i].jpeg.assign(reinterpret_cast<const char*>(pieces[i]), sizes[i]);
        tjFree(pieces[i]);
    }
    return done ? std::move(tiles) : std::vector<MosaicTile>();
}

} // namespace rt
