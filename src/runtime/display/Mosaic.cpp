#include "runtime/display/Mosaic.h"

#include <algorithm>
#include <optional>

namespace rt {
namespace {

constexpr int kSide = 512;          ///< from one tile to the next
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

/// A JPEG whose blocks can be read without those before them, since each ends with a mark.
class MarkedJpeg {
public:
    static std::optional<MarkedJpeg> of(std::string_view jpeg, int width, int height)
    {
        MarkedJpeg marked;
        if (!marked.readHead(jpeg))
            return std::nullopt;
        marked.across_ = (width + kBlock - 1) / kBlock;
        const auto count = static_cast<std::size_t>(marked.across_) * static_cast<std::size_t>((height + kBlock - 1) / kBlock);
        marked.readBlocks(jpeg, count);
        if (marked.blocks_.size() != count)
            return std::nullopt;
        return marked;
    }

    std::string cut(const Piece& across, const Piece& down) const
    {
        std::string tile(head_);
        for (const auto& [at, number] : {std::pair{size_, down.length}, {size_ + 2, across.length}}) {
            tile[at] = static_cast<char>(number >> 8);
            tile[at + 1] = static_cast<char>(number);
        }
        int marks = 0;
        for (int y = down.from / kBlock; y * kBlock < down.from + down.length; ++y)
            for (int x = across.from / kBlock; x * kBlock < across.from + across.length; ++x) {
                if (marks)
                    tile += {'\xff', static_cast<char>(kMark + (marks - 1) % 8)};
                ++marks;
                tile += blocks_[static_cast<std::size_t>(y * across_ + x)];
            }
        tile += "\xff\xd9";
        tile.shrink_to_fit();
        return tile;
    }

private:
    static constexpr int kBlock = 16, kMark = 0xd0;

    static int byte(std::string_view jpeg, std::size_t at) { return at < jpeg.size() ? static_cast<unsigned char>(jpeg[at]) : 0; }

    /// Up to the first block. Only the plain kind will do: colours at half the resolution, and a mark after each block.
    bool readHead(std::string_view jpeg)
    {
        bool marked = false;
        for (std::size_t at = 2; byte(jpeg, at) == 0xff;) {
            const int kind = byte(jpeg, at + 1);
            const auto end = at + 2 + static_cast<std::size_t>(byte(jpeg, at + 2) << 8 | byte(jpeg, at + 3));
            if (kind == 0xc0) {
                size_ = at + 5;
                if (byte(jpeg, at + 9) != 3 || byte(jpeg, at + 11) != 0x22 || byte(jpeg, at + 14) != 0x11 || byte(jpeg, at + 17) != 0x11)
                    return false;
            } else if (kind == 0xdd) {
                marked = byte(jpeg, at + 4) == 0 && byte(jpeg, at + 5) == 1;
            } else if (kind == 0xda) {
                head_ = jpeg.substr(0, end);
                return size_ && marked && byte(jpeg, at + 4) == 3 && end < jpeg.size();
            }
            at = end;
        }
        return false;
    }

    void readBlocks(std::string_view jpeg, std::size_t count)
    {
        blocks_.reserve(count);
        std::size_t from = head_.size();
        for (std::size_t at = from; (at = jpeg.find('\xff', at)) != jpeg.npos && blocks_.size() < count; at += 2) {
            if (byte(jpeg, at + 1) == 0) // belongs to the block
                continue;
            blocks_.push_back(jpeg.substr(from, at - from));
            from = at + 2;
            if ((byte(jpeg, at + 1) & ~7) != kMark)
                return;
        }
    }

    std::string_view head_;
    std::size_t size_ = 0; ///< where the head tells height and width
    int across_ = 0;
    std::vector<std::string_view> blocks_;
};

} // namespace

std::vector<MosaicTile> cutMosaic(std::string_view jpeg, int width, int height)
{
    const auto whole = width * height < kLarge ? std::nullopt : MarkedJpeg::of(jpeg, width, height);
    std::vector<MosaicTile> tiles;
    if (!whole)
        return tiles;
    for (const Piece& down : piecesOf(height))
        for (const Piece& across : piecesOf(width))
            tiles.push_back({{double(across.from), double(down.from), double(across.length), double(down.length)},
                             {double(across.shownFrom), double(down.shownFrom), double(across.shownTo - across.shownFrom),
                              double(down.shownTo - down.shownFrom)},
                             whole->cut(across, down)});
    return tiles;
}

} // namespace rt
