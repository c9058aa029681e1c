#include "runtime/display/DrawList.h"

#include <algorithm>

namespace rt {

void DrawList::clear()
{
    size_ = 0;
    runs_.clear();
    matrices_.clear();
    lastPage_ = unknown();
    matrix_ = kNoMatrix;
    opaque_ = false;
}

void DrawList::setState(int matrix, bool opaque)
{
    if (matrix == matrix_ && opaque == opaque_)
        return;
    lastPage_ = unknown();
    matrix_ = matrix;
    opaque_ = opaque;
}

int DrawList::addMatrix(const ColorMatrix& matrix)
{
    // Rows of a list are often grey for the same reason.
    const auto same = std::find(matrices_.begin(), matrices_.end(), matrix);
    if (same != matrices_.end())
        return static_cast<int>(same - matrices_.begin());
    matrices_.push_back(matrix);
    return static_cast<int>(matrices_.size()) - 1;
}

void DrawList::choosePage(TexturePage* page)
{
    if (runs_.empty() || runs_.back().matrix != matrix_ || runs_.back().opaque != opaque_)
        runs_.push_back({size_, matrix_, opaque_});
    lastPage_ = page;
    lastKind_ = Vertex::kPlain;
    if (!page)
        return;

    const auto& pages = runs_.back().pages;
    auto unit = static_cast<std::size_t>(std::find(pages.begin(), pages.begin() + runs_.back().pageCount, page) - pages.begin());
    if (unit == static_cast<std::size_t>(unitsInUse)) {
        runs_.push_back({size_, matrix_, opaque_});
        unit = 0;
    }
    Run& run = runs_.back();
    if (unit == static_cast<std::size_t>(run.pageCount)) {
        run.pages[unit] = page;
        ++run.pageCount;
    }
    lastKind_ = static_cast<std::uint32_t>(unit);
}

void DrawList::prepare(TexturePage* page)
{
    if (page != lastPage_)
        choosePage(page);
    if (size_ + 4 <= capacity_)
        return;
    capacity_ = std::max<std::size_t>(capacity_ * 2, 4096);
    auto larger = std::make_unique_for_overwrite<Vertex[]>(capacity_);
    std::copy_n(vertices_.get(), size_, larger.get());
    vertices_ = std::move(larger);
}

} // namespace rt
