/*
 * Packs drawn texts into shared pages of 1024 x 1024 pixels. `add` frames the pixels, asks the
 * pages in turn for a place, opens a new page when none has room, and returns a `Place` that holds
 * its strip. A page is cut into shelves one below the other, and a shelf hands out widths from its
 * gaps. When a `Place` ends, its strip goes back, and empty shelves at the bottom are dropped, as
 * is a page without shelves unless it is the only one.
 */
#include "runtime/display/GlyphPages.h"

#include <algorithm>
#include <memory>

#include "runtime/display/Gpu.h"

namespace rt {
namespace {

constexpr int kSide = 1024;
constexpr int kRowStep = 4; ///< heights are rounded up to this, so that similar texts share a shelf

struct Gap {
    int from, to;
};

/// A strip of a page, filled from left to right.
struct Shelf {
    int y, height;
    // Kept in order from left to right, and freed neighbours are joined; `empty` relies on that to
    // see an unused shelf as one gap.
    std::vector<Gap> gaps{{0, kSide}};

    bool empty() const { return gaps.size() == 1 && gaps[0].from == 0 && gaps[0].to == kSide; }

    int take(int width)
    {
        for (Gap& gap : gaps) {
            if (gap.to - gap.from < width)
                continue;
            const int x = gap.from;
            gap.from += width;
            std::erase_if(gaps, [](const Gap& g) { return g.from == g.to; });
            return x;
        }
        return -1;
    }

    void giveBack(int from, int to)
    {
        const auto next = std::find_if(gaps.begin(), gaps.end(), [&](const Gap& g) { return g.from >= to; });
        const auto at = gaps.insert(next, {from, to});
        // The right neighbour is joined first, as erasing behind `at` leaves it valid for the left
        // one.
        if (at + 1 != gaps.end() && (at + 1)->from == at->to) {
            at->to = (at + 1)->to;
            gaps.erase(at + 1);
        }
        if (at != gaps.begin() && (at - 1)->to == at->from) {
            (at - 1)->to = at->to;
            gaps.erase(at);
        }
    }
};

struct Page {
    Ref<TexturePage> texture =
        make<TexturePage>(Bitmap{kSide, kSide, std::vector<std::uint8_t>(std::size_t{kSide} * kSide * 4), true});
    std::vector<Shelf> shelves;

    int bottom() const { return shelves.empty() ? 0 : shelves.back().y + shelves.back().height; }

    /// The left end of a place, with its shelf; -1 when the page is full.
    int take(int width, int height, int& y)
    {
        for (Shelf& shelf : shelves) {
            // A text 20 high may use shelves from 20 to 29 high, so that small ones don't waste
            // tall shelves; an empty shelf takes whatever fits.
            const bool fits = shelf.height >= height && (shelf.height <= height * 5 / 4 + kRowStep || shelf.empty());
            const int x = fits ? shelf.take(width) : -1;
            if (x >= 0) {
                y = shelf.y;
                return x;
            }
        }
        const int rows = std::min((height + kRowStep - 1) / kRowStep * kRowStep, kSide);
        y = bottom();
        if (y + rows > kSide)
            return -1;
        shelves.push_back({y, rows});
        return shelves.back().take(width);
    }

    void giveBack(int x, int y, int width)
    {
        const auto shelf = std::find_if(shelves.begin(), shelves.end(), [&](const Shelf& s) { return s.y == y; });
        shelf->giveBack(x, x + width);
        // Only shelves at the bottom go. One freed in the middle keeps its `y`, by which places
        // find their shelf again.
        while (!shelves.empty() && shelves.back().empty())
            shelves.pop_back();
    }
};

std::vector<std::unique_ptr<Page>>& pages()
{
    static auto& all = *new std::vector<std::unique_ptr<Page>>; // texts may outlive everything else
    return all;
}

/// One drawn text. It has a pixel of room on each side, which stays empty.
class Place : public Texture {
public:
    Place(Page& page, int x, int y, int width, int height)
        : Texture(page.texture, Rect{x + 1.0, y + 1.0, width - 2.0, height - 2.0}), home_(&page), x_(x), y_(y), width_(width)
    {
    }
    ~Place() override
    {
        home_->giveBack(x_, y_, width_);
        if (home_->shelves.empty() && pages().size() > 1)
            std::erase_if(pages(), [this](const auto& page) { return page.get() == home_; });
    }

private:
    Page* home_;
    int x_, y_, width_;
};

} // namespace

Ref<Texture> GlyphPages::add(int width, int height, const std::uint8_t* rgba)
{
    if (width <= 0 || height <= 0 || width > kLargest || height > kLargest)
        return {};
    const int wide = width + 2, high = height + 2;
    // Starts as zeros, so the pixel of room is transparent, and smooth sampling at the edge
    // doesn't draw in a neighbouring text.
    std::vector<std::uint8_t> framed(static_cast<std::size_t>(wide) * static_cast<std::size_t>(high) * 4);
    const std::size_t row = static_cast<std::size_t>(width) * 4;
    for (std::size_t y = 0; y < static_cast<std::size_t>(height); ++y)
        std::copy_n(rgba + y * row, row, &framed[((y + 1) * static_cast<std::size_t>(wide) + 1) * 4]);

    // Ends at a new page at the latest: with its frame a text has at most 1002 pixels a side,
    // which fit into 1024.
    for (std::size_t i = 0;; ++i) {
        if (i == pages().size())
            pages().push_back(std::make_unique<Page>());
        Page& page = *pages()[i];
        int y = 0;
        const int x = page.take(wide, high, y);
        if (x < 0)
            continue;
        // The frame is written too, which wipes what an earlier text left in this place.
        page.texture->write(x, y, wide, high, framed.data());
        return make<Place>(page, x, y, wide, high);
    }
}

} // namespace rt
