#include "runtime/display/DrawList.h"

#include <algorithm>

namespace rt {

void DrawList::clear()
{
    size_ = 0;
    runs_.clear();
    matrices_.clear();
    lastPage_ = nullptr;
    setState(kNoMatrix, false);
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
    lastUnit_ = 0;
    if (!page)
        return;

    const auto& pages = runs_.back().pages;
    const auto known = std::find(pages.begin(), pages.begin() + runs_.back().pageCount, page);
    if (known == pages.end())
        runs_.push_back({size_, matrix_, opaque_});
    Run& run = runs_.back();
    lastUnit_ = static_cast<std::uint8_t>(known == pages.end() ? 0 : known - pages.begin());
    if (lastUnit_ == run.pageCount)
        run.pages[static_cast<std::size_t>(run.pageCount++)] = page;
}

void DrawList::grow()
{
    capacity_ = std::max<std::size_t>(capacity_ * 2, 4096);
    auto larger = std::make_unique_for_overwrite<Vertex[]>(capacity_);
    std::copy_n(vertices_.get(), size_, larger.get());
    vertices_ = std::move(larger);
}

} // namespace rt
